/*
 * Draws a face's hair in two layers, both chosen by looks.hair. HairBehind lays down the mass that
 * hangs or stands behind the head, with its Strands, and has to come before the face, which it
 * would otherwise cover; HairInFront adds the hairline over the forehead afterwards. A hat changes
 * both layers: the bun disappears, and Sideburns take the place of the front hair. The back shapes
 * have fixed coordinates, while most front shapes follow the width of the head.
 */
using static Game.Shape;

namespace Game;

sealed partial class FaceDrawing
{
    /// <summary>
    /// A headband does not count as a hat, so the hair under one is drawn in full.
    /// </summary>
    bool wearsHat => looks.helmet != null || looks.cap != null;

    void HairBehind()
    {
        // Only the bun asks about the hat; with one on, it falls through to null like the styles
        // without back hair, such as Short or Quiff. Its circle is made of two half arcs, from x
        // 93 to 147 and back, so radius 27 around (120, 34), because an SVG arc that ends where it
        // starts draws nothing.
        var behind = looks.hair switch
        {
            Hair.Long =>
                "M62 108C54 40 186 40 178 108C180 150 190 176 196 204C176 214 158 206 156 190H84C82 206 64 214 44 204"
                    + "C50 176 60 150 62 108z",
            Hair.Waves =>
                "M60 108C50 38 190 38 180 108C196 118 190 136 186 142C202 154 196 172 190 176C200 192 184 206 168 200Q160 196 156 186H84"
                    + "Q80 196 72 200C56 206 40 192 50 176C44 172 38 154 54 142C50 136 44 118 60 108z",
            Hair.Bob => "M60 112C54 40 186 40 180 112C184 142 184 158 176 172C160 178 80 178 64 172C56 158 56 142 60 112z",
            Hair.Ponytail => "M150 66C176 44 214 54 212 92C210 124 222 138 232 150C206 160 182 142 180 112C178 96 168 84 150 66z",
            Hair.Bun when !wearsHat => "M93 34A27 27 0 1 0 147 34A27 27 0 1 0 93 34z",
            Hair.Afro =>
                "M120 14C150 6 176 20 184 42C206 54 212 84 200 106C206 128 190 146 172 146H68C50 146 34 128 40 106C28 84 34 54 56 42"
                    + "C64 20 90 6 120 14z",
            Hair.Braids =>
                "M64 110C56 46 184 46 176 110C176 130 192 146 190 168C188 182 196 196 192 210C180 216 168 206 170 192"
                    + "C160 180 166 164 160 150H80C74 164 80 180 70 192C72 206 60 216 48 210C44 196 52 182 50 168C48 146 64 130 64 110z",
            Hair.Locks =>
                "M62 106C54 34 186 34 178 106L192 168Q188 180 178 172L180 190Q172 200 164 188L156 150H84L76 188Q68 200 60 190"
                    + "L62 172Q52 180 48 168z",
            _ => null,
        };
        // Leaving here skips the strands too. Strands does not look for a hat itself, so without
        // this a hidden bun would still show its light line.
        if (behind == null) return;
        Solid(behind, hair);
        Strands();
    }

    void Strands()
    {
        // Afro and Bob have back hair but no strands, so they end in the last case, where the
        // color is never used.
        var (strands, color) = looks.hair switch
        {
            Hair.Braids => ("M52 176L68 170M50 192L70 188M188 176L172 170M170 188L190 192", hairDark),
            Hair.Ponytail => ("M192 74C206 100 200 124 216 142", hairDark),
            Hair.Bun => ("M104 26Q120 16 134 28", hairLight),
            Hair.Long => ("M60 176Q56 190 54 198M180 176Q184 190 186 198", hairDark),
            Hair.Locks => ("M66 130L62 168M174 130L178 168M76 150L72 184M164 150L168 184", hairDark),
            Hair.Waves => ("M58 150Q64 160 58 170M182 150Q176 160 182 170", hairDark),
            _ => (null, 0u),
        };
        if (strands != null) p.Line(strands, color, 4);
    }

    /// <summary>
    /// Must run after the face, since its shapes reach down over the forehead and temples.
    /// </summary>
    void HairInFront()
    {
        // This has to come before the question of the hat, or a bald rider with a helmet would get
        // sideburns. Without a hat, Front would give him the default cut.
        if (looks.hair == Hair.Bald) return;
        if (wearsHat)
        {
            Sideburns();
            return;
        }
        Solid(Front(), hair);
        // Drawn after the hair so that it lies on top. The mohawk needs its own upright line
        // because its crest is narrow, starting only at about x 84.
        p.Line(looks.hair == Hair.Mohawk ? "M112 44Q108 58 112 72" : "M86 66Q104 52 128 54", hairLight, 5);
    }

    /// <summary>
    /// Stands in for Front under a hat, whatever the hairstyle, so that some hair still shows
    /// beside the face.
    /// </summary>
    void Sideburns()
    {
        // The sign mirrors one outline about X. With a width of 60, the right one has its outer
        // edge at X + 63, from y 92 down to 122, and its top inner corner at X + 50.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            Solid(Data(
                $"M{X + side * (width + 3)} 92L{X + side * (width + 3)} 122Q{X + side * (width - 4)} 124 {X + side * (width - 8)} 112"
                    + $"L{X + side * (width - 10)} 92z"),
                hair, 4);
    }

    /// <summary>
    /// Related styles share a hairline and differ only in their back hair, as Part and Long do.
    /// Short, Bun and Locks take the last case, and so would a new style without a case of its own.
    /// The mohawk alone ignores the width of the head.
    /// </summary>
    Shape Front()
    {
        // The width counts from X to one side, not across the head: at 60, the default cut starts
        // at X - 62 and ends at X + 62. Heights stay the same for every head.
        var w = width;
        return looks.hair switch
        {
            Hair.Quiff => Data($"M{X - w - 2} 110C{X - w - 12} 70 {X - 40} 44 {X - 10} 48C{X + 2} 26 {X + 46} 24 {X + 58} 46"
                + $"C{X + 56} 54 {X + 54} 58 {X + 50} 60C{X + 58} 74 {X + w + 6} 90 {X + w + 2} 110"
                + $"C{X + w - 8} 102 {X + w - 8} 92 {X + w - 14} 84C{X + 10} 92 {X - 20} 76 {X - w + 12} 88"
                + $"C{X - w + 10} 94 {X - w + 8} 102 {X - w - 2} 110z"),
            Hair.Curly or Hair.Afro => Data($"M{X - w - 4} 112C{X - w - 20} 104 {X - w - 18} 84 {X - w - 4} 80"
                + $"C{X - w - 8} 60 {X - 32} 48 {X - 24} 52C{X - 18} 34 {X + 8} 32 {X + 12} 44C{X + 28} 34 {X + 46} 46 {X + 44} 58"
                + $"C{X + 62} 60 {X + 66} 80 {X + w + 4} 86C{X + w + 16} 98 {X + w + 10} 110 {X + w + 2} 112"
                + $"C{X + w - 8} 104 {X + w - 8} 96 {X + w - 12} 90C{X + 30} 98 {X + 22} 84 {X + 14} 86"
                + $"C{X + 4} 98 {X - 8} 84 {X - 14} 84C{X - 24} 96 {X - 34} 82 {X - w + 12} 92"
                + $"C{X - w + 8} 98 {X - w + 6} 106 {X - w - 4} 112z"),
            Hair.Part or Hair.Long or Hair.Ponytail or Hair.Braids or Hair.Waves => Data(
                $"M{X - w - 3} 116C{X - w - 14} 56 {X - 20} 40 {X} 42C{X + 30} 40 {X + w + 14} 56 {X + w + 3} 116"
                    + $"C{X + w - 6} 108 {X + w - 10} 96 {X + w - 16} 86C{X + 14} 84 {X - 10} 74 {X - 16} 62"
                    + $"C{X - 18} 78 {X - 30} 90 {X - w + 12} 92C{X - w + 6} 98 {X - w + 4} 108 {X - w - 3} 116z"),
            Hair.Fringe or Hair.Bob => Data(
                $"M{X - w - 4} 118C{X - w - 14} 56 {X - 20} 40 {X} 42C{X + 30} 40 {X + w + 14} 56 {X + w + 4} 118"
                    + $"C{X + w - 4} 110 {X + w - 6} 100 {X + w - 10} 94C{X + 20} 98 {X - 20} 98 {X - w + 10} 94"
                    + $"C{X - w + 6} 100 {X - w + 4} 110 {X - w - 4} 118z"),
            Hair.Mohawk =>
                "M100 80C86 66 84 50 88 40L100 48L102 18L116 36L126 8L134 36L150 20L146 48L158 44C158 56 152 70 140 80Q120 88 100 80z",
            _ => Data($"M{X - w - 2} 112C{X - w - 12} 60 {X - 30} 40 {X} 42C{X + 30} 40 {X + w + 12} 60 {X + w + 2} 112"
                + $"C{X + w - 8} 104 {X + w - 10} 92 {X + w - 14} 84C{X + 18} 92 {X - 18} 80 {X - w + 14} 84"
                + $"C{X - w + 10} 92 {X - w + 8} 104 {X - w - 2} 112z"),
        };
    }
}
