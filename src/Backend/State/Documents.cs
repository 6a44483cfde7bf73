/*
 * Caches the records of one kind between the requests and writes back what changed. Find hands out
 * the live object, so callers change it in place, while Add and Remove alter only memory; all
 * three note the id in touched. Save then goes through those ids inside the caller's transaction
 * and compares each record's JSON with the bytes last stored. After it either Saved must follow,
 * once the transaction is committed, or Forget, if the request failed.
 */
using System.Buffers;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>
/// Records of one kind, each kept as one document. A record is read once and then lives in memory; after each request
/// the ones that were looked at are compared with what the file holds.
/// </summary>
sealed class Documents<T>(SqliteConnection file, string kind) where T : class, new()
{
    const int KeptInMemory = 500;
    readonly Dictionary<string, Document> known = [];
    readonly HashSet<string> touched = [];
    readonly ArrayBufferWriter<byte> written = new(64 * 1024);

    sealed class Document
    {
        /// <summary>
        /// Null marks a record as removed until Saved drops the entry.
        /// </summary>
        public T? record;
        /// <summary>What the file holds; empty where it holds nothing.</summary>
        public byte[] saved = [];
    }

    /// <summary>
    /// An id without a row is not cached, so asking again queries again; Save skips it.
    /// </summary>
    public T? Find(string id)
    {
        touched.Add(id);
        if (known.TryGetValue(id, out var document)) return document.record;
        using var read = file.CreateCommand();
        read.CommandText = "select json from documents where kind = $kind and id = $id";
        read.Parameters.AddWithValue("$kind", kind);
        read.Parameters.AddWithValue("$id", id);
        return read.ExecuteScalar() is byte[] json ? Know(id, json).record : null;
    }

    /// <summary>
    /// Throws if the id is already known, so ReadAll has to run before records are loaded.
    /// </summary>
    Document Know(string id, byte[] json)
    {
        var document =
            new Document { record = JsonSerializer.Deserialize<T>(json, RecordJson.options) ?? throw new JsonException("It is empty.") };
        // Written anew: an older form of the same record is no change.
        document.saved = Serialize(document.record).ToArray();
        known.Add(id, document);
        return document;
    }

    /// <summary>Finds damage before anybody is served.</summary>
    public void ReadAll()
    {
        using var read = file.CreateCommand();
        read.CommandText = "select id, json, sum from documents where kind = $kind";
        read.Parameters.AddWithValue("$kind", kind);
        using var rows = read.ExecuteReader();
        while (rows.Read())
        {
            var (id, json) = (rows.GetString(0), rows.GetFieldValue<byte[]>(1));
            // A row without a sum is not compared, only parsed.
            if (!rows.IsDBNull(2) && rows.GetInt64(2) != Checksum.Of(json)) throw Damage.Found($"The record {id} was changed.");
            try
            {
                Know(id, json);
            }
            catch (Exception error)
            {
                throw Damage.Found($"The record {id} can't be read: {error.Message}");
            }
            // Reading the 501st record empties the cache, so a large file is checked without
            // staying in memory.
            if (known.Count > KeptInMemory) known.Clear();
        }
    }

    public void Add(string id, T record)
    {
        touched.Add(id);
        // An entry that exists keeps its saved bytes, so adding after Remove in one request ends
        // as an update, or as no write if the JSON is the same.
        if (known.TryGetValue(id, out var document)) document.record = record;
        else known.Add(id, new() { record = record });
    }

    public void Remove(string id)
    {
        // Find loads the record first, so that an entry exists to carry the mark.
        if (Find(id) != null) known[id].record = null;
    }

    public List<string> Ids()
    {
        using var read = file.CreateCommand();
        read.CommandText = "select id from documents where kind = $kind";
        read.Parameters.AddWithValue("$kind", kind);
        using var rows = read.ExecuteReader();
        var ids = new HashSet<string>();
        while (rows.Read()) ids.Add(rows.GetString(0));
        // The file lags behind memory during a request: removed records still have rows, and added
        // ones have none yet.
        foreach (var (id, document) in known)
            if (document.record == null) ids.Remove(id);
            else ids.Add(id);
        return [.. ids];
    }

    /// <summary>Part of the request's transaction.</summary>
    public void Save()
    {
        foreach (var id in touched)
        {
            if (!known.TryGetValue(id, out var document)) continue;
            if (document.record == null) Delete(id);
            else Write(id, document);
        }
    }

    /// <summary>The transaction is in the file.</summary>
    public void Saved()
    {
        foreach (var id in touched)
            if (known.TryGetValue(id, out var document) && document.record == null) known.Remove(id);
        touched.Clear();
        // Comes after touched is cleared, when nothing waits to be written. A later Find may build
        // a new object, so a record must not be held from one request to the next.
        if (known.Count > KeptInMemory) known.Clear();
    }

    /// <summary>The request failed: what it may have changed is read again.</summary>
    public void Forget()
    {
        // This also drops saved bytes that Write had set for a transaction that never took effect;
        // otherwise the next comparison could skip a needed write.
        foreach (var id in touched) known.Remove(id);
        touched.Clear();
    }

    /// <summary>
    /// The span lies in the shared buffer and holds only until the next call, hence the copies made
    /// with ToArray.
    /// </summary>
    ReadOnlySpan<byte> Serialize(T record)
    {
        written.ResetWrittenCount();
        using (var json = new Utf8JsonWriter(written)) JsonSerializer.Serialize(json, record, RecordJson.options);
        return written.WrittenSpan;
    }

    void Write(string id, Document document)
    {
        var json = Serialize(document.record!);
        if (json.SequenceEqual(document.saved)) return;
        document.saved = json.ToArray();
        using var write = file.CreateCommand();
        write.CommandText =
            "insert into documents values ($kind, $id, $json, $sum) on conflict do update set json = excluded.json, sum = excluded.sum";
        write.Parameters.AddWithValue("$kind", kind);
        write.Parameters.AddWithValue("$id", id);
        write.Parameters.AddWithValue("$json", document.saved);
        write.Parameters.AddWithValue("$sum", Checksum.Of(document.saved));
        write.ExecuteNonQuery();
    }

    void Delete(string id)
    {
        using var delete = file.CreateCommand();
        delete.CommandText = "delete from documents where kind = $kind and id = $id";
        delete.Parameters.AddWithValue("$kind", kind);
        delete.Parameters.AddWithValue("$id", id);
        delete.ExecuteNonQuery();
    }
}
