/*
 * Checks the texts that show resources and trades to the player. The strings are compared whole,
 * so each space, separator and sprite tag is part of what is checked.
 */
using Game;
using GameCoreEngine;
using Localization;

namespace Tests;

public class TextTests
{
    [Fact]
    public void ResourcesReadAsAmountAndIcon()
    {
        var cost = new Transaction([new SimpleResource(ResourceType.gold, -1500), null, new SimpleResource(ResourceType.gems, 5)]);
        // The null entry is skipped without leaving a separator behind, and -1500 is written
        // without its sign.
        Assert.Equal("1,500<size=100%><sprite name=gold></size>, 5<size=100%><sprite name=gem></size>",
            cost.GetDescription(separator: ", "));
        // A type without a sprite gives an empty text, not a broken tag.
        Assert.Equal("", ResourceType.early_access_event.GlyphNamed());
        Assert.Equal("<sprite name=gold> gold", ResourceType.gold.GlyphNamed());
        Assert.Equal("a <sprite name=gold> b <sprite name=experience>", "a {coins} b {xp}".SubstituteSprites());
    }

    [Fact]
    public void ATradeCountsWhatItPaysOverItsDays()
    {
        var trade = new Trade(new()
        {
            type = "BASIC_PACK", retention_days = 7,
            cost = [new SimpleResource(ResourceType.gems, 100), new SimpleResource(ResourceType.tier_upgraders, 20)],
            reward = [new CyclistResource { type = ResourceType.cyclist }, new SimpleResource(ResourceType.gold, 500)],
            periodic_reward = [new SimpleResource(ResourceType.gold, 100)],
        });
        // The 500 paid at once and 100 for each of 7 days make 1,200. The cyclist in the reward
        // adds nothing to the text.
        Assert.Equal($"{Keys.Total}   1,200<sprite name=gold>  ", trade.GetGainText());
        Assert.Equal($"{Keys.Total} 1,200<sprite name=gold>", trade.NameGoods());
        Assert.Equal("for <style=money>100</style><sprite name=gem> & <style=money>20</style><sprite name=tierUpgrader>",
            trade.GetCostText());
    }
}
