namespace Quorvel.Game.Save;

public static partial class CacheGame
{
    /// <summary>A list kept as one JSON text: read when first needed, filled up to its length, written whole at each change.</summary>
    public sealed class CacheList<T>(string key, T tDefault, Func<int>? actionOnCreateNumElementValue = null)
    {
        private List<T>? _items;
        private int _edition;

        /// <summary>Where an install from before the list kept the element at an index. What is gathered is written at the next change.</summary>
        public Func<int, T>? Older { get; init; }

        /// <summary>Outside the list it reads as the default, and writing there does nothing.</summary>
        public T this[int index]
        {
            get => Load() is var items && index >= 0 && index < items.Count ? items[index] : tDefault;
            set
            {
                var items = Load();
                if (index < 0 || index >= items.Count) return;
                items[index] = value;
                Write();
            }
        }

        /// <summary>The list itself, as long as it should be now; filling it up writes nothing.</summary>
        public List<T> Load()
        {
            if (_items == null || _edition != Prefs.Edition) (_edition, _items) = (Prefs.Edition, Read());
            ValidateTArray();
            return _items;
        }

        /// <summary>Fills the list up to its length; a longer one stays as it is.</summary>
        public void ValidateTArray()
        {
            if (_items == null || actionOnCreateNumElementValue == null) return;
            for (var wanted = actionOnCreateNumElementValue(); _items.Count < wanted;) _items.Add(tDefault);
        }

        /// <summary>Takes over the server's list; none changes nothing.</summary>
        public void Sync(IEnumerable<T>? items)
        {
            if (items == null) return;
            (_items, _edition) = ([.. items], Prefs.Edition);
            ValidateTArray();
            Write();
        }

        public void Add(params IEnumerable<T> items)
        {
            Load().AddRange(items);
            Write();
        }

        public void AddNotDuplicate(T item)
        {
            if (!Load().Contains(item)) Add(item);
        }

        public void Remove(T item)
        {
            Load().Remove(item);
            Write();
        }

        private List<T> Read()
        {
            if (Older == null || isClearDataOrFirstInstall || AntiCheat.HasKey(key)) return StoredJson.Read<List<T>>(key, AntiCheat.GetString(key)) ?? [];
            Log.Info("[load old data]");
            return [.. Enumerable.Range(0, actionOnCreateNumElementValue!()).Select(Older)];
        }

        private void Write() => AntiCheat.SetString(key, StoredJson.Write(_items));
    }

    /// <summary>A list that is used in one form and stored in another. The server hears of each element that is set.</summary>
    public sealed partial class CacheList<TObscured, T>(string key, T tDefault, Func<int>? OnCreateNumElementValue, Func<TObscured, T> ConvertToT,
        Func<T, TObscured> ConvertToTObscured)
    {
        private readonly CacheList<T> _stored = new(key, tDefault, OnCreateNumElementValue);

        public TObscured this[int index]
        {
            get => ConvertToTObscured(_stored[index]);
            set
            {
                if (index < 0 || index >= _stored.Load().Count) return;
                _stored[index] = ConvertToT(value);
                PvpUtil.SendUpdatePlayer("", "");
            }
        }

        /// <summary>A copy, in the stored form.</summary>
        public List<T> Load() => [.. _stored.Load()];

        public void Sync(IEnumerable<T>? items) => _stored.Sync(items);
    }
}
