/*
 * Draws evenly spread floats from the first bound up towards the second.
 */
namespace Game;

static class RaceRandom
{
    public static float Between(this Random random, float from, float to) => from + (to - from) * random.NextSingle();
    public static float Between(this Random random, Vector2 range) => random.Between(range.X, range.Y);
}
