/*
 * Holds the fixed table of riders' faces and two single figures, the tutor and the hermit, each a
 * Looks object that is built once and then shared by whoever reads it. Nothing is computed or
 * drawn here: a face is found by its place in riders, while tutor and hermit have fields of their
 * own and so take up no number. The static usings let a row name its parts without their enum.
 * Beard and Hair both have a Long, so that one must be qualified or it would not compile; Head is
 * not imported and needs its prefix throughout.
 */
using static Game.Beard;
using static Game.Brows;
using static Game.Eyes;
using static Game.Eyewear;
using static Game.Hair;
using static Game.Looks;
using static Game.Mouth;
using static Game.Nose;
using static Game.Pattern;

namespace Game;

/// <summary>
/// The riders' faces. A rider's row stores the number of its face, so an old line may be changed but never moved.
/// Who has lashes has a woman's name: the server keeps a list of them. Most have one thing that stands out, none
/// more than two, and no look belongs to one rarity.
/// </summary>
static class Cast
{
    /// <summary>
    /// Colors are 0xRRGGBB without alpha, the form Pen works with: Pen.Color sets the top byte
    /// itself. Yellow, 0xFFC928, is thus red 255, green 201, blue 40. Ink is taken from Pen, so a
    /// jersey in Ink keeps the very color of the outlines if that changes. One constant serves
    /// jerseys, helmets, caps, headbands, frames and lenses alike, and the last rider even has Rose
    /// as the color beside his hairstyle, so a new value here recolors many faces at once. A
    /// constant of this class wins over a name of the same spelling that a static using brings in.
    /// </summary>
    const uint Yellow = 0xFFC928, Red = 0xF2473F, Blue = 0x2F8FF0, Navy = 0x2B4C86, Green = 0x3CC53A, Orange = 0xFF8A1F, Rose = 0xFF5FA2,
        Aqua = 0x25B7B0, Purple = 0x9B5CF6, White = 0xFFFFFF, Pearl = 0xF4F7FB, Ink = Pen.Ink, Sky = 0x7FD0FF;

    /// <summary>
    /// Add new faces at the end, and never delete or sort rows. A row put in after the first would
    /// push the helmeted Square face from riders[1] to riders[2], and each later rider would change
    /// faces too. There are 49 rows, 0 to 48; the blank lines between them mean nothing. What a row
    /// leaves out keeps the default of Looks, but every row sets a jersey. The rows keep some rules
    /// the compiler does not check: lens comes only with Sport, frame only with Eyewear.Round, at
    /// most one of helmet, cap and headband is worn, and nobody has both lashes and a beard.
    /// </summary>
    public static readonly Looks[] riders =
    [
        new(0, Head.Heart, Ponytail, Ginger) { freckles = true, mouth = Grin, lashes = true, brows = Up,
            jersey = (Chevron, Yellow, White) },
        new(1, Head.Square, Short, Brown) { helmet = (Red, White), eyewear = Sport, beard = Stubble, mouth = Smirk,
            jersey = (Stripe, Red, White) },
        new(5, Head.Oval, Afro, Black) { mouth = Grin, eyes = Happy, nose = Nose.Wide, headband = Yellow, jersey = (Sash, Blue, Yellow) },
        new(1, Head.Round, Bob, Black) { lashes = true, eyewear = Eyewear.Round, frame = Red, jersey = (Halves, Aqua, White) },
        new(0, Head.Wide, Bald, Grey) { beard = Moustache, cap = (Pearl, Blue), mouth = Calm, nose = Nose.Wide, brows = Bold,
            jersey = (Sleeves, White, Blue) },
        new(3, Head.Narrow, Quiff, Black) { beard = Full, mouth = Grin, brows = Bold, nose = Hook, jersey = (Stripe, Green, White) },
        new(4, Head.Heart, Braids, Black) { mouth = Smirk, lashes = true, eyes = Sleepy, earrings = true, helmet = (Purple, Yellow),
            nose = Nose.Wide, jersey = (Chevron, Purple, Yellow) },
        new(0, Head.Square, Hair.Long, Blond) { beard = Beard.Long, brows = Angry, jersey = (Dots, Aqua, White) },
        new(2, Head.Oval, Bun, Chestnut) { lashes = true, eyewear = Sport, lens = (Sky, 0x2F6FD0), jersey = (Plain, Orange, White) },
        new(2, Head.Round, Mohawk, Teal) { mouth = Tongue, brows = Up, jersey = (Halves, Ink, Rose) },
        new(4, Head.Wide, Bald, Black) { beard = Goatee, eyes = Happy, nose = Nose.Wide, earrings = true, jersey = (Sash, Yellow, Ink) },
        new(0, Head.Round, Curly, Silver) { mouth = Grin, eyewear = Eyewear.Round, frame = 0x2F6FD0, wrinkles = true,
            jersey = (Stripe, Rose, White) },

        new(3, Head.Heart, Waves, Black) { lashes = true, mouth = Grin, earrings = true, jersey = (Sleeves, Red, Yellow) },
        new(0, Head.Narrow, Part, Ginger) { freckles = true, mouth = Smirk, nose = Hook, jersey = (Halves, Green, Navy) },
        new(5, Head.Square, Short, Black) { helmet = (Yellow, Ink), mouth = Grin, nose = Nose.Wide, brows = Bold,
            jersey = (Plain, Yellow, Ink) },
        new(1, Head.Oval, Fringe, Brown) { eyes = Sleepy, mouth = Calm, jersey = (Chevron, Blue, White) },
        new(2, Head.Wide, Curly, Brown) { beard = Full, eyes = Happy, jersey = (Dots, Purple, White) },
        new(0, Head.Heart, Bob, Pink) { lashes = true, mouth = Smirk, eyes = Sleepy, jersey = (Stripe, Ink, Rose) },
        new(4, Head.Narrow, Locks, Black) { beard = Goatee, mouth = Smile, nose = Nose.Wide, jersey = (Chevron, Green, Yellow) },
        new(1, Head.Round, Ponytail, Black) { cap = (Red, White), lashes = true, mouth = Grin, jersey = (Stripe, Red, White) },
        new(2, Head.Square, Quiff, Grey) { beard = Stubble, wrinkles = true, mouth = Smirk, brows = Bold, nose = Hook,
            jersey = (Sash, Navy, White) },
        new(3, Head.Round, Bun, Black) { lashes = true, mouth = Smile, eyewear = Eyewear.Round, frame = Yellow,
            jersey = (Halves, Orange, White) },
        new(0, Head.Oval, Short, Blond) { helmet = (Blue, White), eyewear = Sport, lens = (Yellow, Orange), mouth = Grin,
            jersey = (Sleeves, Blue, White) },
        new(5, Head.Heart, Bald, Black) { lashes = true, earrings = true, mouth = Smile, jersey = (Plain, Rose, Yellow) },
        new(1, Head.Wide, Part, Chestnut) { beard = Moustache, eyes = Happy, mouth = Calm, jersey = (Dots, Red, White) },

        new(4, Head.Round, Curly, Black) { freckles = true, mouth = Grin, brows = Up, nose = Nose.Wide, jersey = (Sash, Aqua, Yellow) },
        new(0, Head.Narrow, Hair.Long, Silver) { lashes = true, wrinkles = true, mouth = Calm, brows = Up,
            jersey = (Stripe, Purple, White) },
        new(2, Head.Oval, Mohawk, Ginger) { beard = Stubble, mouth = Smirk, brows = Angry, jersey = (Chevron, Ink, Orange) },
        new(3, Head.Wide, Fringe, Black) { lashes = true, eyes = Happy, mouth = Grin, jersey = (Sleeves, White, Green) },
        new(1, Head.Heart, Short, Teal) { eyes = Sleepy, earrings = true, mouth = Smirk, jersey = (Halves, Aqua, Ink) },
        new(5, Head.Narrow, Short, Black) { eyewear = Sport, lens = (Rose, Purple), mouth = Smile, nose = Nose.Wide, beard = Goatee,
            jersey = (Stripe, White, Rose) },
        new(0, Head.Square, Bald, Ginger) { beard = Full, brows = Bold, mouth = Grin, jersey = (Sleeves, Green, White) },
        new(2, Head.Heart, Braids, Brown) { lashes = true, headband = Red, mouth = Smile, jersey = (Dots, White, Red) },
        new(1, Head.Oval, Hair.Curly, Blond) { mouth = Tongue, eyes = Happy, freckles = true, jersey = (Plain, Blue, Yellow) },
        new(4, Head.Square, Afro, Chestnut) { lashes = true, eyewear = Eyewear.Round, frame = White, mouth = Grin, nose = Nose.Wide,
            jersey = (Stripe, Orange, Navy) },
        new(3, Head.Oval, Short, Grey) { cap = (Yellow, Red), beard = Moustache, wrinkles = true, mouth = Calm, nose = Hook,
            jersey = (Chevron, Red, Yellow) },
        new(0, Head.Round, Waves, Blond) { helmet = (Rose, White), lashes = true, mouth = Grin, jersey = (Halves, Rose, White) },

        new(1, Head.Narrow, Locks, Blond) { headband = Blue, beard = Stubble, mouth = Smile, jersey = (Sash, White, Blue) },
        new(5, Head.Round, Ponytail, Black) { lashes = true, mouth = Smirk, brows = Up, nose = Nose.Wide,
            jersey = (Chevron, Yellow, Green) },
        new(2, Head.Square, Part, Black) { eyes = Sleepy, mouth = Calm, brows = Bold, jersey = (Stripe, Navy, Sky) },
        new(3, Head.Heart, Quiff, Violet) { mouth = Grin, eyes = Happy, earrings = true, jersey = (Dots, Ink, Purple) },
        new(0, Head.Wide, Fringe, Chestnut) { eyewear = Eyewear.Round, frame = Green, mouth = Oh, brows = Up, freckles = true,
            jersey = (Sleeves, Yellow, Blue) },
        new(4, Head.Oval, Short, Silver) { beard = Full, wrinkles = true, eyes = Happy, nose = Nose.Wide, jersey = (Plain, White, Red) },
        new(1, Head.Heart, Hair.Long, Black) { eyewear = Sport, lens = (Green, Aqua), mouth = Smile, jersey = (Sash, Green, White) },
        new(2, Head.Round, Bald, Brown) { helmet = (White, Green), mouth = Grin, beard = Moustache, jersey = (Halves, White, Green) },
        new(5, Head.Wide, Braids, Pink) { lashes = true, mouth = Grin, eyes = Happy, nose = Nose.Wide, jersey = (Stripe, Purple, Yellow) },
        new(0, Head.Oval, Bun, Grey) { lashes = true, wrinkles = true, mouth = Smirk, earrings = true, jersey = (Chevron, Navy, Rose) },
        new(3, Head.Square, Curly, Black) { headband = White, mouth = Smile, beard = Stubble, nose = Hook, jersey = (Plain, Red, White) },
        new(1, Head.Narrow, Mohawk, Rose) { eyewear = Sport, lens = (Sky, Purple), mouth = Tongue, jersey = (Halves, Yellow, Ink) },
    ];

    /// <summary>The coach who explains the game.</summary>
    public static readonly Looks tutor = new(1, Head.Square, Short, Grey)
    {
        cap = (Red, White), beard = Moustache, wrinkles = true, mouth = Grin, brows = Bold, jersey = (Sleeves, Blue, White),
    };

    /// <summary>The hermit in the cave beside the camp.</summary>
    public static readonly Looks hermit = new(2, Head.Wide, Waves, Chestnut)
    {
        beard = Beard.Long, brows = Bold, eyes = Open, mouth = Oh, nose = Nose.Wide, jersey = (Dots, 0xE0A05A, 0x6B3F26),
    };
}
