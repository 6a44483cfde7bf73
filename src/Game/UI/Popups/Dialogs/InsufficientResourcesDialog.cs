/*
 * Tells the player that a resource is short and, if he presses the first button, opens a screen
 * where he can get more. Show first decides between a screen that fits the resource and the
 * roadmap, and this one decision picks both the button text and the destination, so the two have
 * to agree. ShowSkillPoints is the variant for training a certain rider and leads to recruitment.
 */
namespace Game;

/// <summary>Says that something is missing, and leads to where it can be had.</summary>
public static class InsufficientResourcesDialog
{
    /// <summary>Until then a new player is only sent to the races.</summary>
    const int LastBeginnersLevel = 3;

    /// <summary>True when the player followed the way that was offered.</summary>
    public static async Task<bool> Show(ResourceType type)
    {
        // Only tech_points have a gate, namely the availability of deliveries. For the other types
        // it is null.
        var gate = type == ResourceType.tech_points ? LocalDefs.instance.deliveryAvailability : null;
        // A null gate counts as open, because null != false is true. A player of level 3 is still
        // sent to the roadmap, one of level 4 goes to the fitting screen unless the gate is
        // closed.
        var specificRouting = Player.instance.level > LastBeginnersLevel && gate?.isAvailable != false;
        var (button, description) = GetDialogTexts(type, specificRouting, gate);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.refusal);
        var choice = await Dialog.ShowFull(
            Keys.yikes.Translate(), $"{Keys.you_have_not_enough.Translate()} {type.Glyph()}", description, button);
        // Closing the dialog isn't following the way, so the caller gets false and no screen
        // opens.
        if (choice != DialogButton.First) return false;
        if (specificRouting) GoWhereItIsHad(type);
        else RoadmapScreen.OpenWithHint();
        return true;
    }

    public static async Task<bool> ShowSkillPoints(ResourceType skillPointType, Cyclist cyclist)
    {
        if (!skillPointType.IsSkillPoint())
        {
            Log.Error("This is only for skill point resource types. Use InsufficientResourcesDialog.Show instead.");
            return false;
        }
        var glyph = skillPointType.Glyph();
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.refusal);
        // The third argument is the button's text here, not a description as in ShowFull.
        var choice = await Dialog.Show(
            Keys.yikes.Translate(), $"{Keys.you_have_not_enough.Translate()} <b>{glyph}</b>", $"{Keys.get_more.Translate()} {glyph}");
        if (choice != DialogButton.First) return false;
        // Passes the rider on, which the general way in GoWhereItIsHad doesn't do.
        RecruitmentScreen.Open(toCoach: cyclist);
        return true;
    }

    static (string button, string? description) GetDialogTexts(ResourceType type, bool specificRouting, FeatureAvailability? gate)
    {
        if (specificRouting) return ($"{Keys.get_more.Translate()} {type.GlyphNamed()}", null);
        // Reached when the player is sent to the roadmap. The description names the track that
        // opens deliveries, so without a gate or a matching track there is only the button text.
        if (gate == null || Worldmap.instance.GetTrackById(gate.availableAt) is not { } track) return (Keys.play_tracks.Translate(), null);
        return (Keys.play_tracks.Translate(), Keys.tech_points_are_won_randomly_in_tracks.Translate(
            ("{trackName}", $"<b>{TrackHelper.GetLocalizedTrackLabel(track)}</b>"),
            ("{roadmapName}", $"<b>{track.roadmap!.label}</b>")));
    }

    static void GoWhereItIsHad(ResourceType type)
    {
        switch (type)
        {
            case ResourceType.club_coins:
                ClubScreen.Open(ClubTab.LeagueRaces);
                break;
            case ResourceType.event_tokens:
                RoadmapScreen.OpenEvent();
                break;
            case ResourceType.tech_points:
                DeliveryScreen.Open(ResourceType.tech_points);
                break;
            // Skill points are several types, so they are matched by a test and not by a constant.
            // What matches none of the cases goes to the shop section for its type.
            case var point when point.IsSkillPoint():
                RecruitmentScreen.Open();
                break;
            default:
                ShopScreen.Open(ShopScreen.ResourceTypeToSection(type));
                break;
        }
    }
}
