/*
 * Shows one kind of club upgrade as a card: the level reached, its effect and, below the maximum,
 * the price and effect of the next level. Init draws it from a definition and the player's club. A
 * press leads to AskAndUpgrade, which checks the role, lists the coming levels and raises
 * upgradeClicked on a yes; the purchase is left to the subscriber.
 */
namespace Game;

/// <summary>One kind of upgrade, with the level that the club has and the next one.</summary>
public sealed class ClubUpgradeCard : ClubOfferCard
{
    readonly Plate levelText = Kit.Chip();

    /// <summary>With the level that the club has.</summary>
    public event Action<ClubUpgradeDef, int>? upgradeClicked;

    public ClubUpgradeDef upgradeDef { get; private set; }
    public int levelNow { get; private set; }

    public ClubUpgradeCard() => Add(levelText.At(72, 14, 0, 44, 0, 0));

    /// <summary>
    /// The player must be in a club. The definition is the level the club has or, if it has none,
    /// the first one; levelNow is then 0 and the chip reads, say, "0/5".
    /// </summary>
    public void Init(ClubUpgradeDef def)
    {
        var club = Player.instance.club!;
        (upgradeDef, levelNow, name) = (def, club.GetCurrentUpgradeDefOfType(def.type)?.level ?? 0, def.effectType);
        levelText.rectTransform.pivot = new(0.5f, 0);
        levelText.text = $"{levelNow}/{def.maxLevel}";
        picture.sprite = Icons.Get(def.type switch
        {
            ClubUpgradeEffectType.POWER_TRAINING => "power",
            ClubUpgradeEffectType.PRESTIGE_INCREASE => "trophy",
            ClubUpgradeEffectType.MEMBER_SLOT => "people",
            _ => "shop",
        });
        titleText.text = def.name;
        // A club without this upgrade is handed the first level's definition, whose effect it does
        // not have yet, so the present effect is left out.
        var effect = club.HasClubUpgrade(def) ? $"{Keys.Effect}: {EffectText(def, true)}\n" : "";
        if (levelNow < def.maxLevel)
        {
            // Exists because levelNow is below the maximum. With no level yet this is level 1, the
            // same level as def.
            var next = Defs.GetClubUpgradeDef(def.type, levelNow + 1);
            ShowPrice(Keys.Upgrade, OnClickUpgrade, next.cost);
            SetCaption($"{effect}{Keys.Next_level}: {EffectText(next, true)}");
        }
        else
        {
            ShowPlain(Kit.Heading(Keys.At_max, TextAlign.Center));
            SetCaption($"{effect}{Keys.At_max_level}");
        }
    }

    /// <summary>
    /// With styled set, numbers are wrapped in colour styles for the card; the dialog asks for the
    /// plain form. The prestige text is the same in both.
    /// </summary>
    public static string EffectText(ClubUpgradeDef def, bool styled)
    {
        return def.type switch
        {
            ClubUpgradeEffectType.POWER_TRAINING => Keys.club_upgrade_power_training.Translate(
                ("{number}", $"{(styled ? TmpStyles.powerGreen : TmpStyles.normal)}+{def.value:N0}{TmpIcons.power}</style>")),
            ClubUpgradeEffectType.PRESTIGE_INCREASE => $"{def.value:N0}{prestige} {Keys.Max.ToString().ToUpper()}",
            ClubUpgradeEffectType.MEMBER_SLOT => Keys.club_upgrade_member_slot.Translate(("{number}", Number())),
            ClubUpgradeEffectType.CLUB_SHOP_UNLOCK => Keys.club_upgrade_club_shop_unlock.Translate(("{number}", Number())),
            _ => "",
        };

        string Number() => styled ? $"{TmpStyles.gems}{def.value:N0}</style>" : $"{def.value:N0}";
    }

    void OnClickUpgrade() => AskAndUpgrade().Forget();

    async Task AskAndUpgrade()
    {
        // Others than managers can press the greyed button too, and get the reason instead of the
        // dialog.
        if (!Clubs.IsPlayerManager())
        {
            await Forbid();
            return;
        }
        // The next level is there to look up, since the upgrade button is not shown at the
        // maximum.
        var price =
            $"{Keys.Cost}: {TmpStyles.prestigePoint}{Defs.GetClubUpgradeDef(upgradeDef.type, levelNow + 1).cost:N0}{prestige}</style>\n\n";
        // Lists at most two coming levels: from 2 of 5 it names 3 and 4, from 4 of 5 just 5.
        var levels = Enumerable.Range(levelNow + 1, Math.Min(2, upgradeDef.maxLevel - levelNow))
            .Select(level => $"{Keys.Level} {level}: {EffectText(Defs.GetClubUpgradeDef(upgradeDef.type, level), false)}");
        var answer = await Dialog.AskToPay($"{upgradeDef.name} {levelNow}/{upgradeDef.maxLevel}", price + string.Join('\n', levels),
            Keys.Upgrade, description: $"{Keys.Description}: {upgradeDef.description}");
        // Any other answer, such as closing the dialog, changes nothing.
        if (answer == DialogButton.First) upgradeClicked?.Invoke(upgradeDef, levelNow);
    }
}
