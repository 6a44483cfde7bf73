/*
 * Maps resource types to the places where a player's amounts are stored, and reads and changes
 * them there. Amount reads, and Change adds a signed amount, applying the limits and lifetime
 * counts that belong to the type. The longer Change leaves the write to most counters to a
 * callback, so that a caller can report it; the shorter one passes a callback that writes to the
 * rows directly. Neither checks whether the player can afford a cost, so Holdings.CanPay has to be
 * asked before.
 */
namespace GameCoreEngine;

public static class ResourceRules
{
    /// <summary>The player's counter, to read and to write.</summary>
    public static ref int Counter(UserDb player, ResourceType type)
    {
        // Returns a reference to the field itself, so that assigning to the result changes the
        // player. Types stored elsewhere, such as tech_bike, prestige_points and skill points, end
        // in the exception.
        switch (type)
        {
            case ResourceType.gold: return ref player.gold;
            case ResourceType.gems: return ref player.gems;
            case ResourceType.energy: return ref player.energy;
            case ResourceType.experience: return ref player.experience;
            case ResourceType.tier_upgraders: return ref player.tier_upgraders;
            case ResourceType.tech_points: return ref player.tech_points;
            case ResourceType.power: return ref player.power;
            case ResourceType.refreshers: return ref player.refreshers;
            case ResourceType.refreshers_epic: return ref player.refreshers_epic;
            case ResourceType.energy_champ: return ref player.energy_champ;
            case ResourceType.event_tokens: return ref player.event_tokens;
            case ResourceType.shards: return ref player.shards;
            case ResourceType.club_coins: return ref player.club_coins;
            default: throw new NotImplementedException($"Unsupported resource type: {type}");
        }
    }

    /// <summary>
    /// The overload to use when the type may be a skill point: the one without skillPoints would
    /// pass such a type on to Counter, which throws.
    /// </summary>
    public static int Amount(UserDb player, SkillPointsDb skillPoints, ResourceType type) =>
        type.IsSkillPoint() ? SkillPointRules.Points(skillPoints, type.GetSkillType()) : Amount(player, type);

    /// <summary>
    /// Covers the two types that have no case in Counter. Without a club there are 0 prestige
    /// points.
    /// </summary>
    public static int Amount(UserDb player, ResourceType type) => type switch
    {
        ResourceType.tech_bike => player.tech_bike_count,
        ResourceType.prestige_points => player.club?.prestige_points ?? 0,
        _ => Counter(player, type),
    };

    /// <summary>A counter stops at its end, instead of going on below zero.</summary>
    public static int Add(int counter, int amount) => (int)Math.Clamp((long)counter + amount, int.MinValue, int.MaxValue);

    /// <summary>Counts what is spent of some resources, and returns the achievement that it counts for.</summary>
    public static AchievementType? CountSpending(UserDb player, ResourceType type, int spent)
    {
        // Expects spent as a positive number. These totals grow through Add, so they stop at the
        // largest int instead of wrapping round.
        switch (type)
        {
            case ResourceType.gold:
                player.spend_resource_gold = Add(player.spend_resource_gold, spent);
                return AchievementType.spend_resource_gold;
            case ResourceType.gems:
                player.spend_resource_gems = Add(player.spend_resource_gems, spent);
                return AchievementType.spend_resource_gems;
            case ResourceType.energy:
                player.spend_resource_energy = Add(player.spend_resource_energy, spent);
                return AchievementType.spend_resource_energy;
            // Both kinds of refreshers are counted, but have no achievement to return.
            case ResourceType.refreshers:
                player.spend_resource_refreshers = Add(player.spend_resource_refreshers, spent);
                return null;
            case ResourceType.refreshers_epic:
                player.spend_resource_refreshers_epic = Add(player.spend_resource_refreshers_epic, spent);
                return null;
            default:
                return null;
        }
    }

    /// <summary>Adds a signed amount to the rows and counts what was spent.</summary>
    public static int Change(Holdings rows, ResourceType type, int amount, ResourceOrigin origin = ResourceOrigin.Unknown) =>
        Change(rows, type, amount, origin, (type, amount) =>
        {
            // A cost arrives as a negative amount and is counted as a positive one: -30 gold adds
            // 30 to spend_resource_gold. The achievement that is returned isn't needed here.
            if (amount < 0) CountSpending(rows.player, type, -amount);
            Counter(rows.player, type) += amount;
        });

    /// <summary>
    /// Adds a signed amount; whoever reports changes of the counters does so in addToCounter.
    /// Returns what was really added: energy stops at its limit.
    /// </summary>
    public static int Change(
        Holdings rows, ResourceType type, int amount, ResourceOrigin origin, Action<ResourceType, int> addToCounter)
    {
        var (player, skillPoints, game, pass) = rows;
        switch (type)
        {
            case ResourceType.gold:
                addToCounter(type, amount);
                // Gold from a trade reaches the counter but not the lifetime earnings, which
                // QuestRules reads for EARN_GOLD.
                if (amount >= 0 && origin != ResourceOrigin.Trade) player.earn_resource_gold = Add(player.earn_resource_gold, amount);
                break;
            case ResourceType.energy:
                // Gains are cut to the room below the reward limit, costs go through whole. At 95
                // of 100 a gain of 10 becomes 5, and above the limit it becomes 0. The callback
                // gets the amount after the cut.
                if (amount > 0) amount = EnergyRules.Fit(amount, player.energy, EnergyRules.MaxByReward(game, pass));
                addToCounter(type, amount);
                break;
            case ResourceType.energy_champ:
                if (amount > 0) amount = EnergyRules.Fit(amount, player.energy_champ, EnergyRules.MaxChampByReward(game, pass));
                addToCounter(type, amount);
                break;
            // Matches losses, which leave the counter as it is. Gains go on to the default case.
            case ResourceType.experience when amount < 0:
                Debug.LogWarning("Subtracting experience is not allowed!");
                break;
            // Bikes, prestige points and skill points are written here without addToCounter, so a
            // caller that reports changes through it doesn't hear of them.
            case ResourceType.tech_bike:
                player.tech_bike_count += (short)amount;
                break;
            case ResourceType.prestige_points:
                // Capped at the club's maximum. Without a club nothing is stored.
                if (player.club is { } club) club.prestige_points = Math.Min(club.prestige_points + amount, club.max_prestige_points);
                break;
            case var _ when type.IsSkillPoint():
                // Points returns a reference, as Counter does, so this writes into the skill point
                // row.
                SkillPointRules.Points(skillPoints, type.GetSkillType()) += amount;
                break;
            default:
                addToCounter(type, amount);
                break;
        }
        return amount;
    }
}
