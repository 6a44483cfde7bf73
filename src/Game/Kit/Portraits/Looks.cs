/*
 * Describes a face as plain data, which FaceDrawing turns into a picture: enums pick a variant of
 * each feature, Head holds the measures, and Looks gathers both with the colors. A feature left
 * unset takes the first member of its enum, so the order of the members matters.
 */
namespace Game;

public enum Hair { Bald, Short, Quiff, Curly, Part, Fringe, Mohawk, Long, Bob, Ponytail, Bun, Afro, Braids, Locks, Waves }
public enum Beard { None, Stubble, Full, Long, Goatee, Moustache }
/// <summary>
/// Smile is drawn by the default case of DrawMouth, where a new member without a case would land
/// too.
/// </summary>
public enum Mouth { Smile, Grin, Smirk, Calm, Tongue, Oh }
public enum Nose { Button, Hook, Wide }
public enum Eyes { Open, Happy, Sleepy }
public enum Brows { Soft, Bold, Angry, Up }
public enum Pattern { Plain, Stripe, Sash, Halves, Chevron, Sleeves, Dots }
public enum Eyewear { None, Round, Sport }

/// <summary>Half widths at the cheeks, the jaw and the chin, and how far down the chin lies.</summary>
public readonly record struct Head(float width, float jaw, float chin, float bottom)
{
    /// <summary>
    /// Widths count from the middle at 120, so Round spans 68 to 172. Keep bottom above 210, where
    /// the stubble ends.
    /// </summary>
    public static readonly Head Round = new(52, 45, 20, 182), Oval = new(48, 39, 15, 188), Square = new(50, 48, 27, 186);
    public static readonly Head Narrow = new(45, 37, 17, 196), Heart = new(51, 36, 10, 186), Wide = new(56, 51, 26, 184);
}

/// <summary>Everything that makes a face. Two colors make a helmet, a cap, a jersey or sports glasses.</summary>
public sealed record Looks(int skin, Head head, Hair hair, uint hairColor)
{
    public const uint Black = 0x2A2430, Brown = 0x6B3F26, Chestnut = 0x9A5128, Blond = 0xF2C14E, Ginger = 0xE0672A,
        Grey = 0xB9C3D0, Silver = 0xEEF2F7, Pink = 0xFF7DB6, Teal = 0x25B7B0, Violet = 0x9B5CF6;

    public Beard beard { get; init; }
    public Mouth mouth { get; init; }
    public Nose nose { get; init; }
    public Eyes eyes { get; init; }
    public Brows brows { get; init; }
    public Eyewear eyewear { get; init; }
    public (uint, uint) lens { get; init; } = (0xFF8A1F, 0xF2473F);
    /// <summary>
    /// Colors the round glasses; sports glasses have an Ink edge and use lens.
    /// </summary>
    public uint frame { get; init; } = Pen.Ink;
    public bool lashes { get; init; }
    public bool freckles { get; init; }
    public bool earrings { get; init; }
    public bool wrinkles { get; init; }
    public (uint, uint)? helmet { get; init; }
    public (uint, uint)? cap { get; init; }
    public uint? headband { get; init; }
    /// <summary>
    /// The second color paints both pattern and collar, so it shows even on a Plain jersey.
    /// </summary>
    public (Pattern pattern, uint cloth, uint second) jersey { get; init; } = (Pattern.Plain, 0xFFC928, 0xFFFFFF);
}
