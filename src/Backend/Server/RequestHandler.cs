using System.Buffers;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>Answers one request after the other. All of its parts happen, or none.</summary>
sealed class RequestHandler : IDisposable
{
    const int DiskFull = 13;
    readonly ArrayBufferWriter<byte> answer = new(1024 * 1024);
    readonly Action<string> report;
    /// <summary>Takes longer than all else at the start, and the game's first questions don't need it.</summary>
    readonly Task<GameContent> loading = Task.Run(static () => new GameContent());

    public Store store { get; }
    public GameContent content => loading.GetAwaiter().GetResult();
    public Others others => field ??= new(content);
    public Random random { get; }
    public bool isInsideGame { get; }
    /// <summary>The file was damaged while it was open: it must be opened anew.</summary>
    public bool isBroken { get; private set; }

    public RequestHandler(ServerOptions options, Action<string> report)
    {
        this.report = report;
        isInsideGame = options.isInsideGame;
        // Meanwhile the file opens.
        Task.Run(static () => (Operation.all, RequestText.Read("query { getGameStatus { time } }")));
        store = Rescue.Open(options.file);
        random = options.seed is { } seed ? new(seed) : new();
        if (store.damage != null) report($"{store.damage}");
    }

    /// <summary>Works out what the next answers will need, while nobody asks.</summary>
    public void Prepare(DateTime now)
    {
        try
        {
            others.Prepare(now);
            store.KeepCopy();
        }
        catch (Exception error)
        {
            report($"{error}");
        }
    }

    public byte[] Answer(DateTime now, string body, string? token, string? id = null)
    {
        string? field = null;
        try
        {
            store.Begin();
            var userId = store.accounts.FindByToken(token);
            // An answer can get lost, and its request come again, also after a restart. It is for this player alone.
            if (id != null && userId != null && store.FindAnswer(userId, id) is { } known)
            {
                store.Rollback();
                return known;
            }
            answer.ResetWrittenCount();
            var isSecret = false;
            using (var json = new Utf8JsonWriter(answer, new() { Encoder = RecordJson.options.Encoder }))
                Answer(json, now, body, userId, token, ref field, ref isSecret);
            var written = answer.WrittenSpan.ToArray();
            store.Commit(id == null || userId == null || isSecret ? null : (userId, id, written));
            store.isServed |= field == "startSession";
            return written;
        }
        catch (Refusal refusal)
        {
            store.Rollback();
            return Refuse(field, refusal.Message, refusal.code);
        }
        catch (Exception error)
        {
            store.Rollback();
            isBroken = Damage.IsMeantBy(error);
            report($"{field}: {error}");
            return Refuse(field, error is SqliteException { SqliteErrorCode: DiskFull }
                ? Keys.disk_is_full
                : Keys.unknown_error, ErrorCode.INTERNAL_SERVER_ERROR);
        }
    }

    void Answer(Utf8JsonWriter json, DateTime now, string body, string? userId, string? token, ref string? current, ref bool isSecret)
    {
        var (isMutation, fields) = RequestText.Read(QueryIn(body));
        var operations = new Operations(this, now, userId);
        json.WriteStartObject();
        json.WriteStartObject("data");
        foreach (var field in fields)
        {
            current = field.name;
            if (!Operation.all.TryGetValue(field.name, out var operation) || operation.isMutation != isMutation)
                throw new Refusal($"There is no {(isMutation ? "mutation" : "query")} {field.name}.");
            if (!operation.isOpen) operations.RequireLogin();
            // Two games of one player would undo each other's changes.
            if (!operation.isOpen && !isInsideGame && store.accounts.IsElsewhere(userId!, token!))
                throw new Refusal(Keys.logged_out_info, ErrorCode.LOGGED_IN_ON_ANOTHER_DEVICE);
            var result = operation.Run(operations, field.arguments);
            // The answer to a login holds a token, which no file may keep.
            isSecret |= result is RegisterLoginResponse;
            json.WritePropertyName(field.name);
            AnswerWriter.Write(json, result, field.selection, operations.asking);
        }
        json.WriteEndObject();
        json.WriteEndObject();
        operations.CountTasks();
        operations.NoteLevelQuest();
    }

    static string QueryIn(string body)
    {
        try
        {
            return JsonElement.Parse(body).GetProperty("query").GetString()!;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            throw new Refusal("The request has no query.");
        }
    }

    /// <summary>Always with a code: the game takes some refusals without one for a success.</summary>
    public static byte[] Refuse(string? field, string message, ErrorCode code) => JsonSerializer.SerializeToUtf8Bytes(new
    {
        data = (object?)null,
        errors = new[]
        {
            new { message, path = new[] { field }, extensions = new { code = code.ToString(), stacktrace = Array.Empty<string>() } },
        },
    });

    public void Dispose()
    {
        try
        {
            if (!isBroken) store.KeepCopy(now: true);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            report($"{error}");
        }
        store.Dispose();
    }
}
