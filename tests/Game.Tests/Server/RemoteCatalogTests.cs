/*
 * Checks that RemoteCatalog fetches pictures from the server, keeps them on disk and passes over
 * damaged ones. Offer sets the server's answer and loads the catalog, after which Icons shows what
 * was accepted. Each test has a data folder of its own, so no picture kept by another test can
 * help it.
 */
using System.Net;
using Engine;
using GameCoreEngine;
using Modules.GraphQL;

namespace Game.Tests;

[Collection("Log")]
public sealed class RemoteCatalogTests : IDisposable
{
    const string Flag = "body F2473F M8 8H56V40H8z";

    readonly FakeBackend backend = new();
    readonly string saves = Device.dataFolder;

    public RemoteCatalogTests()
    {
        Device.dataFolder = Scratch.NewFolder();
        ServerApi.backend = backend;
        _ = new ServerApi();
    }

    public void Dispose()
    {
        ServerApi.DisposeSingleton();
        ServerApi.backend = null;
        Device.dataFolder = saves;
    }

    [Fact]
    public async Task APictureFromTheServerIsKeptForAStartWithoutAnAnswer()
    {
        await Offer(new AssetDef("test-flag", Flag));
        var first = Icons.Get("test-flag");
        // The first load takes two requests. The second adds only one, as a picture with an
        // unchanged hash isn't fetched again.
        Assert.Equal(2, backend.queries.Count);

        await Offer(new AssetDef("test-flag", Flag));
        Assert.Equal(3, backend.queries.Count);

        backend.status = HttpStatusCode.ServiceUnavailable;
        // The picture is overwritten with an empty drawing, so only the copy kept on disk can
        // replace it while the server is down.
        Icons.Add("test-flag", static _ => { });
        var lost = Icons.Get("test-flag");
        await RemoteCatalog.LoadCatalogAsync();
        Assert.NotSame(lost, Icons.Get("test-flag"));
    }

    [Fact]
    public async Task NothingDamagedIsShownOrKept()
    {
        var whole = new AssetDef("", Flag);
        AssetDef[] damaged =
        [
            new() { name = "cut", hash = whole.hash, content = Flag[..^3] }, new() { name = "empty", hash = whole.hash },
            new("no-icon", "rm -r /"), new("no-path", "fill FFFFFF here"), new("far-away", "fill FFFFFF M0 0H1e9V9z"),
            new("endless", string.Concat(Enumerable.Repeat(Flag + '\n', 5000))), new("", Flag), new() { name = null!, hash = null! },
        ];
        // The good picture comes last, so it is reached only if none of the damaged ones stops the
        // load.
        await Offer([.. damaged, new("test-whole", Flag)]);
        Assert.All(damaged, static asset => Assert.False(asset.name != null && Icons.Exists(asset.name)));
        Assert.True(Icons.Exists("test-whole"));

        backend.answer = """{"data": {"getAssets": "unfit"}}""";
        // Passes if an answer of the wrong shape doesn't make the load throw.
        await RemoteCatalog.LoadCatalogAsync();
    }

    Task Offer(params AssetDef[] assets)
    {
        backend.answer = $$"""{"data": {"getAssets": {{RecordJson.Write(assets)}}} }""";
        return RemoteCatalog.LoadCatalogAsync();
    }
}
