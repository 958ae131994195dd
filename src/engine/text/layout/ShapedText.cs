using System.Globalization;
using System.Numerics;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace TootleTown.Engine;

/// <summary>
/// A text with a font for each letter and a place for each glyph, before it is cut into lines. All lengths are parts of
/// the size: every size and width is laid out from the same shapes.
/// </summary>
internal sealed class ShapedText
{
    private const float PictureHeight = 1.15f;
    private const float PictureMargin = 0.06f;

    /// <summary>Chinese, Japanese and Korean signs begin here.</summary>
    private const char FirstEastern = '\u2E80';

    /// <summary>No ligatures: each letter stays one that can be typed, coloured and selected.</summary>
    private static readonly Feature[] _features = [new(Tag.Parse("liga"), 0), new(Tag.Parse("clig"), 0)];

    private static readonly Buffer _buffer = new();

    private Cluster[] _clusters = new Cluster[32];
    private Glyph[] _glyphs = new Glyph[32];
    private byte[] _levels = new byte[32];
    private int _glyphCount;

    public int Count { get; private set; }

    public ReadOnlySpan<Cluster> Clusters => _clusters.AsSpan(0, Count);

    public ReadOnlySpan<Glyph> GlyphsOf(in Cluster cluster) => _glyphs.AsSpan(cluster.FirstGlyph, cluster.GlyphCount);

    /// <summary>The size of a picture that stands in a line, in parts of the text's size.</summary>
    public static Vector2 SizeOf(Sprite picture) => new(PictureHeight * picture.Area.Width / picture.Area.Height, PictureHeight);

    public void Shape(StyledText text)
    {
        (Count, _glyphCount) = (0, 0);
        CutIntoClusters(text.Letters);
        ChooseFonts(text.Letters);
        FindDirections(text.Letters);
        for (int i = 0, end; i < Count; i = end)
        {
            ref Cluster first = ref _clusters[i];
            end = i + 1;
            if (first.Face != null)
            {
                while (end < Count && _clusters[end].Face == first.Face && _clusters[end].Level == first.Level)
                    end++;
                ShapeRun(text.Letters, i, end);
            }
            else if (text.StyleOf(first.Start).Picture is { } picture)
            {
                first.Advance = SizeOf(picture).X + 2 * PictureMargin;
            }
        }
    }

    private void CutIntoClusters(ReadOnlySpan<char> letters)
    {
        bool isMarked = LineBreaks.IsMarked(letters);
        for (int start = 0; start < letters.Length;)
        {
            int length = letters[start] < 0x300 && (start + 1 == letters.Length || letters[start + 1] < 0x300)
                ? 1
                : StringInfo.GetNextTextElementLength(letters[start..]);
            if (Count == _clusters.Length)
                Array.Resize(ref _clusters, Count * 2);
            int next = start + length;
            _clusters[Count++] = new Cluster
            {
                Start = start,
                Length = length,
                IsBlank = LineBreaks.IsBlank(letters[start]) || letters[start] == '\n',
                MustBreak = letters[start] == '\n',
                MayBreak = next < letters.Length && letters[next] != '\n' && LineBreaks.Between(letters[next - 1], letters[next], isMarked),
            };
            start = next;
        }
    }

    /// <summary>Gives each word to one family, if there is one that has all of it, and everything else to the first font that has it.</summary>
    private void ChooseFonts(ReadOnlySpan<char> letters)
    {
        FontFace? last = null;
        for (int i = 0, end; i < Count; i = end)
        {
            end = i + 1;
            ref Cluster first = ref _clusters[i];
            if (first.MustBreak || letters[first.Start] == StyledText.Picture)
                continue;
            if (first.IsBlank && last != null)
            {
                first.Face = last;
                continue;
            }
            if (last != null && letters[first.Start] >= FirstEastern && last.Has(letters[first.Start]))
            {
                first.Face = last;
                continue;
            }
            while (end < Count && AreKin(letters[first.Start], letters[_clusters[end].Start]))
                end++;
            FontFamily? family = Stage.Fonts.FamilyOf(letters[first.Start..(_clusters[end - 1].Start + _clusters[end - 1].Length)]);
            for (int k = i; k < end; k++)
            {
                Rune.DecodeFromUtf16(letters[_clusters[k].Start..], out Rune letter, out _);
                last = _clusters[k].Face = family?.Find(letter.Value) ?? (Fonts.IsInvisible(letter.Value) ? last : null) ?? Stage.Fonts.FaceOf(letter.Value);
            }
        }
    }

    /// <summary>Whether two letters belong to one word, written in one hand.</summary>
    private static bool AreKin(char a, char b) => char.IsLetter(a) && char.IsLetter(b) && a >= FirstEastern == b >= FirstEastern;

    private void FindDirections(ReadOnlySpan<char> letters)
    {
        if (!Bidi.Needed(letters))
            return;
        if (_levels.Length < letters.Length)
            _levels = new byte[letters.Length * 2];
        int cluster = 0;
        for (int start = 0, end; start < letters.Length; start = end)
        {
            int length = letters[start..].IndexOf('\n') + 1;
            end = length == 0 ? letters.Length : start + length;
            byte own = Bidi.Resolve(letters[start..end], _levels.AsSpan(start));
            for (; cluster < Count && _clusters[cluster].Start < end; cluster++)
                (_clusters[cluster].Level, _clusters[cluster].ParagraphLevel) = (_levels[_clusters[cluster].Start], own);
        }
    }

    /// <summary>Lets the font place the glyphs of neighbours that share it.</summary>
    private void ShapeRun(ReadOnlySpan<char> letters, int first, int end)
    {
        FontFace face = _clusters[first].Face!;
        bool left = _clusters[first].Level % 2 == 1;
        int start = _clusters[first].Start;
        int length = _clusters[end - 1].Start + _clusters[end - 1].Length - start;
        _buffer.ClearContents();
        _buffer.AddUtf16(letters, start, length);
        _buffer.GuessSegmentProperties();
        _buffer.Direction = left ? HarfBuzzSharp.Direction.RightToLeft : HarfBuzzSharp.Direction.LeftToRight;
        face.Shaper.Shape(_buffer, _features);
        ReadOnlySpan<GlyphInfo> infos = _buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = _buffer.GetGlyphPositionSpan();
        if (_glyphs.Length < _glyphCount + infos.Length)
            Array.Resize(ref _glyphs, (_glyphCount + infos.Length) * 2);

        // Glyphs come from left to right: for letters that run to the left, the last cluster's first.
        float unit = 1f / face.UnitsPerEm;
        int cluster = left ? end - 1 : first;
        _clusters[cluster].FirstGlyph = _glyphCount;
        for (int i = 0; i < infos.Length; i++)
        {
            while (!Holds(_clusters[cluster], (int)infos[i].Cluster) && (left ? cluster > first : cluster < end - 1))
            {
                cluster += left ? -1 : 1;
                _clusters[cluster].FirstGlyph = _glyphCount;
            }
            ref Cluster owner = ref _clusters[cluster];
            _glyphs[_glyphCount++] = new Glyph((ushort)infos[i].Codepoint, new Vector2(owner.Advance + positions[i].XOffset * unit, positions[i].YOffset * unit));
            owner.GlyphCount++;
            // These stay whole: some fonts pull a "V" so near that two words become one, or "¡V" a single letter.
            int advance = letters[(int)infos[i].Cluster] is ' ' or 'I' or '¡' ? face.Shaper.GetHorizontalGlyphAdvance(infos[i].Codepoint) : positions[i].XAdvance;
            owner.Advance += advance * unit;
        }
    }

    private static bool Holds(in Cluster cluster, int letter) => letter >= cluster.Start && letter < cluster.Start + cluster.Length;
}
