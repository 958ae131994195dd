/*
 * Holds a colour as four floats and turns it into text or a vertex number and back. Parse and
 * TryParse read hex with opacity in the lowest byte, whereas Packed and Unpack keep it in the
 * highest, so the two numbers can't be exchanged. Arithmetic doesn't clamp its results: Byte does
 * that on the way out, for ToString and Packed.
 */
using System.Globalization;
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Red, green, blue and opacity, each from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    /// <summary>
    /// White without opacity, not black: a Lerp from here to White changes the opacity alone.
    /// </summary>
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>Reads #rgb, #rrggbb and #rrggbbaa; the # may be missing.</summary>
    /// <exception cref="FormatException">The text is no such number.</exception>
    public static Color Parse(string text) =>
        TryParse(text, out Color color) ? color : throw new FormatException($"'{text}' is no colour: write #rrggbb");

    /// <inheritdoc cref="Parse"/>
    public static bool TryParse(string text, out Color color)
    {
        ReadOnlySpan<char> digits = text.AsSpan().TrimStart('#');
        // Set before the checks, so a failed read leaves White.
        color = White;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return false;
        // Doubles each digit and adds full opacity: f80 becomes ff8800ff.
        if (digits.Length == 3)
            value = (value >> 8) * 0x11000000 + (value >> 4 & 15) * 0x110000 + (value & 15) * 0x1100 + 255;
        else if (digits.Length == 6)
            value = value << 8 | 255;
        else if (digits.Length != 8)
            return false;
        color = new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public static Color Lerp(Color from, Color to, float part)
    {
        // A part of 1.5 gives the end colour, not one beyond it.
        part = Math.Clamp(part, 0, 1);
        return new Color(
            from.R + (to.R - from.R) * part, from.G + (to.G - from.G) * part,
            from.B + (to.B - from.B) * part, from.A + (to.A - from.A) * part);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public Vector3 RGB => new(R, G, B);

    /// <summary>#rrggbbaa</summary>
    public override string ToString() => $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}{Byte(A):x2}";

    /// <summary>The four bytes of a vertex: opacity in the highest, blue in the lowest.</summary>
    internal uint Packed => Byte(A) << 24 | Byte(R) << 16 | Byte(G) << 8 | Byte(B);

    internal static Color Unpack(uint packed) =>
        new((packed >> 16 & 255) / 255f, (packed >> 8 & 255) / 255f, (packed & 255) / 255f, (packed >> 24) / 255f);

    /// <summary>
    /// The half makes the cast round: 0.5 gives 128, not 127. Clamping keeps each byte out of its
    /// neighbours in Packed.
    /// </summary>
    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
