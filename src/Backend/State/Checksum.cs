/*
 * Computes a CRC-32C, seeded with the length, that Documents stores beside each record and
 * compares in ReadAll.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Backend;

/// <summary>Tells whether something was changed by accident.</summary>
static class Checksum
{
    public static long Of(ReadOnlySpan<byte> bytes)
    {
        var sum = (uint)bytes.Length;
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var word in words) sum = BitOperations.Crc32C(sum, word);
        // Takes the up to seven bytes left over: 3 of 19.
        foreach (var end in bytes[(words.Length * sizeof(ulong))..]) sum = BitOperations.Crc32C(sum, end);
        return sum;
    }
}
