/*
 * Shows the rules in a window. Build makes the label that OnCreated then fills, so the template
 * has to be built before OnCreated runs.
 */
namespace Game;

/// <summary>What is not allowed, and whom to ask.</summary>
public sealed partial class GameRulesPopup : AbstractPopup
{
    public StringVariable supportEmail = StringVariable.supportEmail;
    public Label gameRulesText;

    public static Task<GameRulesPopup> Show() => Open<GameRulesPopup>();

    protected override void OnCreated()
    {
        base.OnCreated();
        // The address goes in where the translation says {email}. That needs a value known only at
        // run time, so Build leaves the label empty.
        gameRulesText.text = Keys.game_rules_what_is_forbidden.Translate(("{email}", supportEmail));
    }

    [Template("Popups/GameRulesPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Game_rules, OnClickClose, height: 1060).Wide(1300, 900);
        gameRulesText = Kit.Text(default);
        window.body.Add(Kit.Heading(Keys.General_game_rules, TextAlign.Center).Top(0, 70),
            Kit.Inset().Fill(top: 90, bottom: 170).With(gameRulesText.Fill(34, 30, 34, 30)),
            Kit.Button(Keys.Ok, OnClickClose).Alone());
        AddWindow(window);
    }
}
