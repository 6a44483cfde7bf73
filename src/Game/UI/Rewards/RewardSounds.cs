/*
 * Picks the clips to play for a list of resources. Of tests each table entry against the resource
 * types and returns the clips that fit; RewardAnimator then plays them one after another.
 */
namespace Game;

/// <summary>What each kind of reward sounds like.</summary>
static class RewardSounds
{
    /// <summary>
    /// The order here is the order of playing, whatever the order of the resources. Entries are
    /// tested independently, so one type may fit several, and a reward with both tier_upgraders and
    /// tech_points gives the tierUpgrader clip twice. The clips are read from AudioPlayer.library
    /// once, when this class is initialised, so the library has to be filled before the first use.
    /// </summary>
    static readonly (Func<ResourceType, bool> fits, SoundClip clip)[] table =
    [
        (static type => type == ResourceType.gold, AudioPlayer.library.coins),
        (static type => type == ResourceType.gems, AudioPlayer.library.gems),
        (static type => type == ResourceType.energy, AudioPlayer.library.energy),
        (static type => type == ResourceType.energy_champ, AudioPlayer.library.energyChamp),
        (static type => type == ResourceType.tier_upgraders, AudioPlayer.library.tierUpgrader),
        (static type => type == ResourceType.tech_points, AudioPlayer.library.tierUpgrader),
        (static type => type == ResourceType.experience, AudioPlayer.library.experience),
        (static type => type == ResourceType.power, AudioPlayer.library.power),
        (static type => type == ResourceType.refreshers, AudioPlayer.library.refresher),
        (static type => type == ResourceType.refreshers_epic, AudioPlayer.library.refresherEpic),
        (static type => type == ResourceType.prestige_points, AudioPlayer.library.prestigePoint),
        (static type => type.IsSkillPoint(), AudioPlayer.library.skillPoint),
        (static type => type.IsMergeItem(includeRandom: true), AudioPlayer.library.mergeItem),
        (static type => type == ResourceType.cyclist, AudioPlayer.library.cyclist),
        (static type => type == ResourceType.tech_bike, AudioPlayer.library.techBike),
        (static type => type == ResourceType.event_tokens, AudioPlayer.library.eventTokens),
        (static type => type == ResourceType.shards, AudioPlayer.library.shards),
        (static type => type == ResourceType.club_coins, AudioPlayer.library.clubCoins),
    ];

    /// <summary>Each kind is heard once, however many there are of it.</summary>
    public static IEnumerable<SoundClip> Of(List<Resource> resources) =>
        table.Where(sound => resources.Exists(resource => sound.fits(resource.type))).Select(sound => sound.clip);
}
