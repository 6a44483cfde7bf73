/*
 * Puts the pieces of a race's end on one screen: result band, power board, ranking, chat and the
 * tutor's speech. Build sets their texts directly and places them by fixed positions. ShowDialog
 * calls Build for the same screen and then lays a dimmed popup and a toast over it.
 */
using Engine;
using Game;

/// <summary>Results, chat and the race's ranking.</summary>
sealed class MomentSheet : Widget
{
    [Template("Samples/Moments")]
    void Build()
    {
        this.Fill().Add(Kit.Backdrop(Hue.Shop), Kit.Tiled("awning").Top(0, 140));
        var level = new LevelBadge();
        level.levelText.text = "27";
        level.bar.value = 0.6f;
        var board = new PowerBoard();
        (board.teamCaption.text, board.teamText.text, board.neededCaption.text, board.neededText.text) =
            ("Your team", "1,312", "Recommended", "1,240");
        Add(Kit.Glow().At(0, -30, 900, 900), new ResultBand("Stage won!", Look.Red).Top(640, 196), board.Top(870, 200, left: 28, right: 28),
            level.At(20, -20, 120, 150, 0, 1));

        // Ranks count from 1, hence the i - 1 for the arrays. Rows 67 high follow every 74, which
        // leaves 7 between them. The own row, the third, is 20 wider and ends at 348, still clear
        // of the chat's face at 380.
        for (var i = 1; i <= 4; i++)
        {
            var row = new RankRow();
            row.Show(i, new[] { "L. Brattle", "I. Cardo", "Nora Velm", "T. Rell" }[i - 1],
                new[] { "NOR", "ITA", "NLD", "BEL" }[i - 1], i == 3);
            Add(row.At(28, -1080 - i * 74, i == 3 ? 320 : 300, 67, 0, 1));
        }
        var (theirs, mine) = (new ChatBubble(), new ChatBubble(own: true));
        (theirs.nameText.text, theirs.timeText.text, theirs.messageText.text) =
            ("Tilda Moss", "12:05", "Who rides on Sunday? <b>I</b> can, if somebody lends me a wheel.");
        (mine.nameText.text, mine.timeText.text, mine.messageText.text) = ("Nora Velm", "12:07", "Take mine!");
        Add(Kit.Face(11, PortraitForm.Round).At(380, -1150, 84, 84, 0, 1), theirs.At(480, -1140, 560, 0, 0, 1),
            mine.At(440, -1360, 520, 0, 0, 1), Kit.Spinner().At(-40, -1360, 90, 90, 1, 1),
            Kit.Choices(Kit.Button("Quit", Nothing, Look.Red), Kit.Button("Keep riding", Nothing)).Bottom(60, 140, left: 70, right: 70),
            new Confetti().At(0, -200, 10, 10));
        var speech = new Speech();
        (speech.headerText.text, speech.text.text) =
            ("Welcome!", "Every champion started with a flat tyre. Tap <sprite name=power> to see your power.");
        // The face spans 10 to 260, just where the speech begins, so move or resize them together.
        Add(speech.At(260, 250, 780, 220, 0, 0), Kit.Face(Portraits.Tutor, PortraitForm.Bare).At(10, 200, 250, 250, 0, 0));
    }

    static void Nothing() { }

    [Template("Samples/Dialog")]
    void ShowDialog()
    {
        // Has to come first, as what is added later lies on top.
        Build();
        var dim = Kit.Dim();
        var window = Kit.Window("Leave the race?", Nothing);
        window.body.Add(Kit.Text("You are in <b>4th place</b> with 420 m to go. The energy you paid will be lost.", align: TextAlign.Center)
            .Top(0, 150),
            Kit.Choices(Kit.Button("Quit", Nothing, Look.Red), Kit.Button("Keep riding", Nothing)).Bottom(0, 140));
        // The dim goes in before the window, so that it darkens the screen behind and not the
        // window itself. The motion is given both.
        var popup = new Box().Fill().With(dim, window, Motion.Popup(window, dim));
        Add(popup, Kit.Toast("Copied to the clipboard").At(0, -150, 0, 100, 0.5f, 1));
    }
}
