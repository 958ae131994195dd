namespace Tesmer.SavedGame;

/// <summary>A number for each level. Ten levels share a key, the prefix and the group's number; groups without numbers are not written.</summary>
public sealed class LevelArrayController(string prefix, int levelCount, int defaultValue) : PropertyController(prefix, localOnly: false)
{
    public const int LevelStep = 10;

    private int[] _values = [.. Enumerable.Repeat(defaultValue, (levelCount + LevelStep - 1) / LevelStep * LevelStep)];

    /// <summary>The numbers from level 1 on.</summary>
    public ReadOnlySpan<int> Values => _values;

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
        for (int group = 0; group < _values.Length / LevelStep; group++)
            record.CheckAdd(KeyOf(group), TextOf(group));
    }

    public override void Read(KeyValueList record)
    {
        // Results of levels that this game doesn't have are kept: the next one may have them again.
        while (record.HasKey(KeyOf(_values.Length / LevelStep)))
            _values = [.. _values, .. Enumerable.Repeat(defaultValue, LevelStep)];
        for (int group = 0; group < _values.Length / LevelStep; group++)
        {
            int[] numbers = NumbersOf(record, group);
            for (int i = 0; i < LevelStep; i++)
                this[group * LevelStep + i + 1] = numbers[i];
        }
    }

    public override void WriteCloud(KeyValueList copy)
    {
        for (int group = 0; group < _values.Length / LevelStep; group++)
            if (TextOf(group) is { Length: > 0 } text)
                copy.SetString(KeyOf(group), text);
    }

    /// <summary>Of each level the better result stays.</summary>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        bool changed = false;
        for (int group = 0; group < _values.Length / LevelStep; group++)
        {
            int[] others = NumbersOf(copy, group);
            for (int i = 0; i < LevelStep; i++)
            {
                int level = group * LevelStep + i + 1;
                changed |= others[i] > this[level];
                this[level] = Math.Max(others[i], this[level]);
            }
        }
        WriteCloud(copy);
        return changed;
    }

    private string KeyOf(int group) => Key + (group + 1).ToText();

    private string TextOf(int group)
    {
        int[] numbers = _values[(group * LevelStep)..((group + 1) * LevelStep)];
        return JsonHelper.Serialize(numbers, numbers.AsSpan().LastIndexOfAnyExcept(defaultValue) + 1);
    }

    private int[] NumbersOf(KeyValueList record, int group)
    {
        List<int> numbers = JsonHelper.Deserialize(record.GetValue(KeyOf(group)), number => number.ToInt(defaultValue));
        return [.. numbers.Concat(Enumerable.Repeat(defaultValue, LevelStep)).Take(LevelStep)];
    }
}
