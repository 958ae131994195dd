namespace Tesmer.SavedGame;

/// <summary>A number for each level. Several levels share a key, the prefix and the group's number; groups without numbers are not written.</summary>
/// <param name="step">How many levels share a key.</param>
public class LevelArrayController(string prefix, int levelCount, int defaultValue, int step = LevelArrayController.LevelStep)
    : PropertyController(prefix, localOnly: false)
{
    public const int LevelStep = 10;

    /// <summary>More than any game will have: a record from elsewhere may be made to go on for ever.</summary>
    private const int MostLevels = 10_000;

    private int[] _values = [.. Enumerable.Repeat(defaultValue, (levelCount + step - 1) / step * step)];

    /// <summary>The numbers from level 1 on.</summary>
    public ReadOnlySpan<int> Values => _values;

    /// <summary>The keys of all groups.</summary>
    public IEnumerable<string> Keys => Enumerable.Range(0, _values.Length / step).Select(KeyOf);

    public override bool IsDefault => !_values.AsSpan().ContainsAnyExcept(defaultValue);

    /// <summary>Levels that don't exist have the default, and keep it.</summary>
    public int this[int level]
    {
        get => _values.Get(level - 1, defaultValue);
        set
        {
            if (level < 1 || level > _values.Length || _values[level - 1] == value)
                return;
            _values[level - 1] = value;
            OnChanged();
        }
    }

    public override void SetDefault()
    {
        for (int level = 1; level <= _values.Length; level++)
            this[level] = defaultValue;
    }

    public override void Write(KeyValueList record)
    {
        for (int group = 0; group < _values.Length / step; group++)
            record.CheckAdd(KeyOf(group), TextOf(group));
    }

    public override void Read(KeyValueList record)
    {
        // Results of levels that this game doesn't have are kept: the next one may have them again.
        int groups = _values.Length / step;
        while (groups < MostLevels / step && record.HasKey(KeyOf(groups)))
            groups++;
        _values = [.. _values, .. Enumerable.Repeat(defaultValue, groups * step - _values.Length)];
        for (int group = 0; group < _values.Length / step; group++)
        {
            int[] numbers = NumbersOf(record, group);
            for (int i = 0; i < step; i++)
                this[group * step + i + 1] = numbers[i];
        }
    }

    public override void WriteCloud(KeyValueList copy)
    {
        for (int group = 0; group < _values.Length / step; group++)
            if (TextOf(group) is { Length: > 0 } text)
                copy.SetString(KeyOf(group), text);
    }

    /// <summary>Of each level the better result stays.</summary>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        bool changed = false;
        for (int group = 0; group < _values.Length / step; group++)
        {
            int[] others = NumbersOf(copy, group);
            for (int i = 0; i < step; i++)
            {
                int level = group * step + i + 1;
                changed |= others[i] > this[level];
                this[level] = Math.Max(others[i], this[level]);
            }
        }
        WriteCloud(copy);
        return changed;
    }

    private string KeyOf(int group) => Key + (group + 1).ToText();

    /// <summary>The numbers of a group up to the last one that says something; empty without any.</summary>
    protected virtual string ToText(int[] numbers) => JsonHelper.Serialize(numbers, numbers.AsSpan().LastIndexOfAnyExcept(defaultValue) + 1);

    protected virtual IEnumerable<int> ToNumbers(string? text) => JsonHelper.Deserialize(text, number => number.ToInt(defaultValue));

    private string TextOf(int group) => ToText(_values[(group * step)..((group + 1) * step)]);

    private int[] NumbersOf(KeyValueList record, int group) =>
        [.. ToNumbers(record.GetValue(KeyOf(group))).Concat(Enumerable.Repeat(defaultValue, step)).Take(step)];
}
