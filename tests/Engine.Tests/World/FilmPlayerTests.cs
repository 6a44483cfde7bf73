/*
 * Plays a stub film of one second through FilmPlayer and moves time by hand with Loop.Frame, so no
 * real clock takes part. Each test attaches the player to a SceneObject and puts that into
 * Scenes.active before it runs frames. The scene list is static, so it is emptied before and after
 * each test.
 */
using Engine;
using SkiaSharp;

namespace Tests.World;

[Collection("engine")]
public class FilmPlayerTests : IDisposable
{
    readonly List<string> told = [];

    public FilmPlayerTests()
    {
        MainThread.Take();
        Scenes.Clear();
        Loop.Frame(0);
    }

    public void Dispose() => Scenes.Clear();

    [Fact]
    public void AFilmEndsOnceAndBeginsAnewWhenItIsPlayedAgain()
    {
        var player = new FilmPlayer { film = new Second() };
        player.endReached += _ => told.Add("end");
        var holder = new SceneObject("film");
        holder.Attach(player);
        Scenes.active.Add(holder);

        for (var round = 1; round <= 2; round++)
        {
            player.Play();
            Loop.Frame(0.4f);
            Loop.Frame(0.4f);
            Assert.True(player.isPlaying);
            Assert.InRange(player.time, 0.3f, 0.9f);
            // The two frames above give at most 0.8 s. Four more run well past the end at 1 s, and
            // the surplus must not raise a second end.
            for (var i = 0; i < 4; i++) Loop.Frame(0.4f);
            Assert.Equal(round, told.Count);
        }
    }

    [Fact]
    public void APauseAlsoHoldsAFilmThatIsStillPrepared()
    {
        var film = new Second { preparation = new() };
        var player = new FilmPlayer { film = film };
        var holder = new SceneObject("film");
        holder.Attach(player);
        Scenes.active.Add(holder);
        player.Play();
        player.Pause();
        // The film becomes ready only after Pause, which must still hold until Play is called
        // again.
        film.preparation.SetResult();
        for (var i = 0; i < 3; i++) Loop.Frame(0.1f);
        Assert.False(player.isPlaying);
        player.Play();
        Loop.Frame(0.1f);
        Assert.True(player.isPlaying);
    }

    sealed class Second : Engine.Film
    {
        readonly SKImage picture = SKImage.Create(new(1, 1));
        public TaskCompletionSource? preparation;
        public override int width => 1;
        public override int height => 1;
        public override float length => 1;
        public override Task Prepare() => preparation?.Task ?? Task.CompletedTask;
        public override SKImage Draw() => picture;
    }
}
