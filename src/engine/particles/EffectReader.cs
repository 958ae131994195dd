/*
 * Turns the text of an effect table into effects and dresses of an EffectTable. Read first takes
 * out the dress lines, then reads each remaining row into an effect and at most one emitter, and
 * last checks the names that rows mentioned. The row at hand lives in the shared cell reader, so
 * it must be set before a cell is asked for. Faults in rows and mentions pass through Take, which
 * either goes on with the next one or lets the exception end the reading.
 */
using System.Globalization;
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Reads the rows of an effect table. An error names the file and the line.</summary>
/// <param name="leavesOut">Whether a damaged row is told in the log and left out; else it is thrown.</param>
internal sealed class EffectReader(EffectTable table, string file, bool leavesOut)
{
    /// <summary>Lines that begin so tell of colours; they are no rows.</summary>
    private const char DressMark = '=';

    private readonly CellReader _read = new();
    /// <summary>
    /// Names used by rows, kept with their row so that a later message can point at it. IsEffect
    /// chooses between the effects and the words of the usual dress.
    /// </summary>
    private readonly List<(TableRow Row, string Name, bool IsEffect)> _mentions = [];

    public void Read(string text)
    {
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            if (!lines[i].StartsWith(DressMark))
                continue;
            // TrimEnd drops the carriage return of a Windows line end, and trailing tabs that
            // would make empty cells.
            ReadDress(lines[i].TrimEnd().Split('\t'));
            // Blanked, not removed, so that the rows below keep their place in the count of lines.
            lines[i] = "";
        }
        foreach (TableRow row in TableRow.ReadAll(string.Join('\n', lines), file))
        {
            _read.Row = row;
            Take(ReadRow);
        }
        // Only now are all effects known, so a row may name one further down. A word must be in
        // the usual dress, even if another dress has it.
        foreach ((TableRow row, string name, bool isEffect) in _mentions)
            if (isEffect ? table.Find(name) == null : table.UsualDress.Find(name) == null)
                Take(() => throw row.Fault($"nothing says what '{name}' is"));
    }

    private void Take(Action read)
    {
        if (leavesOut)
            Stage.Try(read);
        else
            read();
    }

    private void ReadDress(string[] cells)
    {
        string name = cells[0].TrimStart(DressMark).Trim();
        // Lines without a name add to the usual dress. A repeated name gets a new dress, which
        // replaces the earlier one.
        EffectDress dress = name == "" ? table.UsualDress : table.AddDress(name);
        // The first space parts a cell: "a b c" gives the word "a" and the value "b c".
        foreach (string cell in cells.Skip(1))
            dress.Add(cell.Split(' ')[0], cell[(cell.IndexOf(' ') + 1)..]);
    }

    private void ReadRow()
    {
        string name = Cell("effect");
        // Rows of one name share an effect, and the first one sets use, whole and remark. It is
        // added before its emitter is read, so it stays when that fails.
        Effect effect = table.Find(name) ?? table.Add(new Effect(table, name, Cell("use"), Cell("whole"), Cell("remark")));
        if (Cell("picture") != "-")
            effect.Emitters.Add(ReadEmitter());
    }

    private Emitter ReadEmitter()
    {
        // Drag and gravity do not vary between particles, so just the From end of their lot is
        // kept.
        var emitter = new Emitter
        {
            Start = _read.Lot(Cell("start")),
            Speed = _read.Lot(Cell("speed")),
            Drag = _read.Lot(Cell("drag")).From,
            Gravity = _read.Lot(Cell("gravity")).From,
            Alpha = _read.Curve(Words("alpha")),
            Glows = Cell("blend") == "add",
        };
        emitter = ReadPictures(emitter);
        emitter = ReadNumber(emitter);
        emitter = ReadPlace(emitter);
        emitter = ReadAngle(emitter);
        emitter = ReadLife(emitter);
        emitter = ReadSize(emitter);
        emitter = ReadTints(emitter);
        return ReadTurn(emitter);
    }

    private Emitter ReadPictures(Emitter emitter)
    {
        string[] words = Words("picture");
        if (words is ["effect", string effect])
        {
            _mentions.Add((_read.Row, effect, true));
            return emitter with { Effect = effect };
        }
        int range = words[0].IndexOf("..", StringComparison.Ordinal);
        if (range < 0)
        {
            string[] pictures = words[0].Split('|');
            foreach (string picture in pictures)
                if (picture.StartsWith('{'))
                    _mentions.Add((_read.Row, picture, false));
            // FrameRounds stays 0, so each particle keeps one picture of the list.
            return emitter with { Pictures = pictures };
        }
        // "name-1..8 x15": numbered frames, shown so many times.
        int number = words[0].LastIndexOf('-', range) + 1;
        int first = (int)_read.Number(words[0][number..range]);
        // In "name-1..8" the dots are at 6 and the number begins at 5, after the last dash before
        // them: "name-" is put before 1 to 8.
        int last = (int)_read.Number(words[0][(range + 2)..]);
        return emitter with
        {
            Pictures = [.. Enumerable.Range(first, last - first + 1).Select(i => words[0][..number] + i.ToString(CultureInfo.InvariantCulture))],
            FrameRounds = words.Length > 1 ? (int)_read.Number(words[1][1..]) : 1,
        };
    }

    /// <summary>
    /// "30/s" sets Rate, "12u" Step and "8" Count; the two others stay 0, by which Swarm tells them
    /// apart. The plain count matches any text, so it comes last.
    /// </summary>
    private Emitter ReadNumber(Emitter emitter) => Cell("number") switch
    {
        [.. string rate, '/', 's'] => emitter with { Rate = _read.Number(rate) },
        [.. string step, 'u'] => emitter with { Step = _read.Number(step) },
        string count => emitter with { Count = (int)_read.Number(count) },
    };

    private Emitter ReadPlace(Emitter emitter)
    {
        string[] words = Words("from");
        // Both curves come from the same words: part 0 of each value is x, part 1 is y.
        if (words[0] == "path")
            return emitter with { Path = (_read.Curve(words[1..], 0), _read.Curve(words[1..], 1)) };
        if (words is [string place])
            return emitter with { Middle = _read.Pair(place.TrimStart('@'), ',') };
        if (words is [_, _, ['@', ..]])
            emitter = emitter with { Middle = _read.Pair(words[2][1..], ',') };
        // Disc and ring are given by their radius: "disc 40" makes a size of 80 by 80. Box and rim
        // give width and height.
        return words[0] switch
        {
            "disc" => emitter with { Shape = BirthShape.Disc, ShapeSize = new Vector2(2 * _read.Number(words[1])) },
            "ring" => emitter with { Shape = BirthShape.Ring, ShapeSize = new Vector2(2 * _read.Number(words[1])) },
            "box" => emitter with { Shape = BirthShape.Box, ShapeSize = _read.Pair(words[1], 'x') },
            "rim" => emitter with { Shape = BirthShape.Rim, ShapeSize = _read.Pair(words[1], 'x') },
            _ => throw _read.Error($"'{words[0]}' is no shape: disc, ring, box, rim, path"),
        };
    }

    /// <summary>
    /// With "out" and "in" Angle stays 0, which still serves a particle born exactly in the middle.
    /// </summary>
    private Emitter ReadAngle(Emitter emitter) => Cell("angle") switch
    {
        "out" => emitter with { Heading = Heading.Out },
        "in" => emitter with { Heading = Heading.In },
        string angle => emitter with { Angle = _read.Lot(angle) },
    };

    /// <summary>
    /// A bare "on" runs the curves over one second; "on 3" runs them over three. Both then hold
    /// their last values.
    /// </summary>
    private Emitter ReadLife(Emitter emitter) => Words("life") switch
    {
        ["on"] => emitter with { Lasting = true, Life = new Lot(1) },
        ["on", string seconds] => emitter with { Lasting = true, Life = _read.Lot(seconds) },
        string[] words => emitter with { Life = _read.Lot(words[0]) },
    };

    /// <summary>
    /// A last word such as "x2" is the factor and must not reach the curve.
    /// </summary>
    private Emitter ReadSize(Emitter emitter) => Words("size") switch
    {
        [.. string[] keys, ['x', .. string factor]] => emitter with { Size = _read.Curve(keys), SizeFactor = _read.Lot(factor) },
        string[] keys => emitter with { Size = _read.Curve(keys) },
    };

    private Emitter ReadTints(Emitter emitter)
    {
        string cell = Cell("colour");
        if (cell == "-")
            return emitter;
        // Both separators are split at once, to check each colour while its row is known.
        foreach (string color in cell.Split('|', '>'))
        {
            if (!color.StartsWith('#'))
                _mentions.Add((_read.Row, color, false));
            else if (!Color.TryParse(color, out _))
                throw _read.Error($"'{color}' is no colour: write #rrggbb");
        }
        // "#ffffff>#000000|#ff0000" makes two tones: white turning black, and a red without a
        // second colour, which stays.
        return emitter with
        {
            Tints = [.. cell.Split('|').Select(tint => tint.Split('>')).Select(ends => new Tones(ends[0], ends.Length > 1 ? ends[1] : null))],
        };
    }

    /// <summary>
    /// "45 spin 90" starts at 45 degrees and adds 90 each second. The fixed words come before the
    /// single number, which would match "fly" too.
    /// </summary>
    private Emitter ReadTurn(Emitter emitter) => Words("turn") switch
    {
        ["fly"] => emitter with { Flies = true },
        ["keys", .. string[] keys] => emitter with { Turning = _read.Curve(keys) },
        [string turn] => emitter with { Turn = _read.Lot(turn) },
        [string turn, "spin", string spin] => emitter with { Turn = _read.Lot(turn), Spin = _read.Lot(spin) },
        _ => throw _read.Error($"'{Cell("turn")}' is no turn: DEGREES [spin DEGREES], fly, keys"),
    };

    private string[] Words(string column) => Cell(column).Split(' ');

    private string Cell(string column) => _read.Row[column];
}
