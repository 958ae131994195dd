using System.Runtime.InteropServices;

namespace TootleTown.Engine;

// Better places for the ends of lines: about equally long lines, which end with a sentence rather than in the middle of a phrase.
internal sealed partial class TextLines
{
    /// <summary>
    /// What the end of a line costs: in the middle of a phrase, behind a comma, and on top where it parts a little word from what it belongs
    /// to. A line that is half as long again as the others costs a quarter.
    /// </summary>
    private const float PhraseCost = 0.2f, PauseCost = 0.1f, LittleWordCost = 0.2f;

    /// <summary>Little words are shorter than this, in parts of the size.</summary>
    private const float LittleWord = 1.6f;

    private const string SentenceEnds = ".!?…。！？", PauseEnds = ",;:、，；：–—";

    /// <summary>Where a line may end.</summary>
    /// <param name="End">The cluster behind it.</param>
    /// <param name="Ink">The length of the paragraph up to there, without the blanks at its end.</param>
    /// <param name="Next">The same with them: there the next line begins.</param>
    private readonly record struct LineEnd(int End, float Ink, float Next, float Cost);

    /// <summary>Takes better ends for the lines that were found, without a further line.</summary>
    public void Balance(ShapedText shaped, StyledText text, in TextFrame frame)
    {
        if (_lines.Count < 2 || BrokeWord)
            return;
        ReadOnlySpan<Cluster> clusters = shaped.Clusters;
        TextLine[] found = [.. _lines];
        _lines.Clear();
        for (int line = 0, count; line < found.Length; line += count)
        {
            for (count = 1; line + count < found.Length && !clusters[found[line + count - 1].End - 1].MustBreak;)
                count++;
            int first = found[line].First;
            foreach (int end in FindEnds(clusters, first, found[line + count - 1].End, count, text, frame))
            {
                AddLine(clusters, first, end, text, frame);
                first = end;
            }
        }
        Measure(isEmpty: false, frame);
    }

    /// <summary>The best ends for the lines of a paragraph.</summary>
    private static int[] FindEnds(ReadOnlySpan<Cluster> clusters, int first, int last, int lineCount, StyledText text, in TextFrame frame)
    {
        if (lineCount == 1)
            return [last];
        ReadOnlySpan<LineEnd> ends = CollectionsMarshal.AsSpan(GetLineEnds(clusters, first, last, text, frame));
        float fair = ends[^1].Ink / lineCount;
        // For each number of lines and each end: what they cost up to there, and where the last of them begins.
        var costs = new float[lineCount + 1, ends.Length];
        var begins = new int[lineCount + 1, ends.Length];
        for (int count = 1; count <= lineCount; count++)
        {
            for (int end = 0; end < ends.Length; end++)
            {
                costs[count, end] = float.PositiveInfinity;
                for (int begin = end - 1; begin >= -1; begin--)
                {
                    float width = ends[end].Ink - (begin < 0 ? 0 : ends[begin].Next);
                    if (width - frame.LetterSpacing * frame.Zoom > frame.WrapWidth + Tolerance)
                        break;
                    bool isFirst = begin < 0;
                    float cost = (isFirst ? 0 : costs[count - 1, begin]) + MathF.Pow(width / fair - 1, 2) + ends[end].Cost;
                    if (isFirst == (count == 1) && cost < costs[count, end])
                        (costs[count, end], begins[count, end]) = (cost, begin);
                }
            }
        }
        var best = new int[lineCount];
        for (int count = lineCount, end = ends.Length - 1; count > 0; end = begins[count--, end])
            best[count - 1] = ends[end].End;
        return best;
    }

    private static List<LineEnd> GetLineEnds(ReadOnlySpan<Cluster> clusters, int first, int last, StyledText text, in TextFrame frame)
    {
        List<LineEnd> ends = [];
        float length = 0, ink = 0, word = 0;
        char sign = ' ';
        for (int i = first; i < last; i++)
        {
            length += AdvanceOf(clusters[i], text, frame);
            if (!clusters[i].IsBlank)
                (ink, sign) = (length, text.Letters[clusters[i].Start + clusters[i].Length - 1]);
            if (!clusters[i].MayBreak && i < last - 1)
                continue;
            bool isLittle = ink - word < LittleWord * frame.Size, isSentence = SentenceEnds.Contains(sign), isPause = PauseEnds.Contains(sign);
            // "... two | of. Them": the little word that ends a phrase stays with it.
            if (isLittle && (isSentence || isPause) && ends.Count > 0)
                ends[^1] = ends[^1] with { Cost = ends[^1].Cost + LittleWordCost };
            float cost = isSentence ? 0 : isPause ? PauseCost : isLittle ? PhraseCost + LittleWordCost : PhraseCost;
            ends.Add(new LineEnd(i + 1, ink, length, i == last - 1 ? 0 : cost));
            word = length;
        }
        return ends;
    }
}
