namespace Tesmer;

public static partial class RemoteConfig
{
    /// <summary>One live setting. Its key is its name at the service and in the device's preferences.</summary>
    internal abstract class BaseController
    {
        /// <summary>Every setting that was made.</summary>
        public static readonly List<BaseController> All = [];

        protected BaseController(string key)
        {
            Key = key;
            All.Add(this);
        }

        public string Key { get; }

        /// <summary>Whether a text says a value of this kind. The service's other texts don't count.</summary>
        public abstract bool CanRead(string text);

        /// <summary>Takes the service's value.</summary>
        public abstract void OnFetched();

        /// <summary>Takes what this device remembers of an earlier answer.</summary>
        public abstract void OnFetchFailed();

        /// <summary>Takes the value that is built into the game.</summary>
        public abstract void Reset();
    }

    /// <summary>A setting that the device remembers for starts without a connection.</summary>
    private abstract class GenericController<T> : BaseController
    {
        private T _value;

        protected GenericController(string key, T defaultValue) : base(key) => _value = DefaultValue = defaultValue;

        /// <summary>The value in force. Only a change is remembered.</summary>
        public T Value
        {
            get => _value;
            set
            {
                if (EqualityComparer<T>.Default.Equals(_value, value))
                    return;
                _value = value;
                WriteLocal(value);
            }
        }

        protected T DefaultValue { get; }

        public override bool CanRead(string text) => TryRead(text, out _);

        public override void OnFetched() => Value = Service.GetValue(Key) is { } text && TryRead(text, out T value) ? value : DefaultValue;

        public override void OnFetchFailed() => Value = ReadLocal();

        public override void Reset() => _value = DefaultValue;

        protected abstract bool TryRead(string text, out T value);

        protected abstract T ReadLocal();

        protected abstract void WriteLocal(T value);
    }

    private sealed class BoolController(string key, bool defaultValue) : GenericController<bool>(key, defaultValue)
    {
        protected override bool TryRead(string text, out bool value) => (value = text.ToBool(true)) == text.ToBool(false);

        protected override bool ReadLocal() => LocalPrefs.GetBool(Key, DefaultValue);

        protected override void WriteLocal(bool value) => LocalPrefs.SetBool(Key, value);
    }

    private sealed class IntController(string key, int defaultValue) : GenericController<int>(key, defaultValue)
    {
        protected override bool TryRead(string text, out int value) => ExtensionMethods.TryParse(text, out value);

        protected override int ReadLocal() => LocalPrefs.GetInt(Key, DefaultValue);

        protected override void WriteLocal(int value) => LocalPrefs.SetInt(Key, value);
    }

    private sealed class StringController(string key, string defaultValue) : GenericController<string>(key, defaultValue)
    {
        protected override bool TryRead(string text, out string value)
        {
            value = text;
            return true;
        }

        protected override string ReadLocal() => LocalPrefs.GetString(Key, DefaultValue);

        protected override void WriteLocal(string value) => LocalPrefs.SetString(Key, value);
    }

    /// <summary>A list of numbers. The device never remembers one: without an answer the built-in list counts.</summary>
    private sealed class IntArrayController : BaseController
    {
        private readonly int[] _defaultValues;

        public IntArrayController(string key, params int[] defaultValues) : base(key) => Values = _defaultValues = defaultValues;

        public int[] Values { get; private set; }

        /// <summary>The number at a place; the built-in one when the service sent a shorter list.</summary>
        public int this[int index] => Values.Get(index, _defaultValues[index]);

        public bool Contains(int value) => Array.IndexOf(Values, value) >= 0;

        public override bool CanRead(string text) => text.Split(ItemSeparator).All(item => ExtensionMethods.TryParse(item, out int _));

        public override void OnFetched() => Values = Service.GetValue(Key) is { } text ? Deserialize(text) : _defaultValues;

        public override void OnFetchFailed() => Reset();

        public override void Reset() => Values = _defaultValues;

        private static int[] Deserialize(string text) =>
            Array.ConvertAll(text.Split(ItemSeparator, StringSplitOptions.RemoveEmptyEntries), item => item.ToInt(0));
    }
}
