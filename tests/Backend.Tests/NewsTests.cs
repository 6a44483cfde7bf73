/*
 * Moves the server's clock around the end of a gift chain and checks which news each login brings:
 * a joke, the new chain, or waiting gifts.
 */
namespace Backend.Tests;

public class NewsTests
{
    const string Chain = "A new chain of gifts waits, but not for long.";

    [Fact]
    public async Task OnADayWithNewsNobodyHearsAJoke()
    {
        var chain = new GameContent().LegendaryChain(DateTime.UtcNow).dateEnd;
        // Starts 12 hours before the chain ends, so a day later the new one is 12 hours old, and
        // after another day it is no longer news.
        using var client = new Client(clock: chain.AddHours(-12) - DateTime.UtcNow);
        await client.Register();
        Assert.DoesNotContain(Chain, await News());
        client.server.clockOffset += TimeSpan.FromDays(1);
        await client.LogIn();
        Assert.Equal([Chain], await News());
        Assert.Equal([Chain], await News());
        client.server.clockOffset += TimeSpan.FromDays(1);
        await client.LogIn();
        var joke = Assert.Single(await News());
        Assert.NotEqual(Chain, joke);

        client.server.clockOffset += TimeSpan.FromDays(20);
        await client.LogIn();
        var news = await News();
        Assert.Equal("There are gifts in your inbox.", news[0]);
        Assert.Contains(Chain, news);

        async Task<string[]> News() => Assert.Single((await client.api.GetActiveFlashNews())!).text.Split("\n\n");
    }
}
