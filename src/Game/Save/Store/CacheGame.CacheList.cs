namespace Quorvel.Game.Save;

public static partial class CacheGame
{
    /// <summary>A list kept as one JSON text: read when first needed, filled up to its length, written whole at each change.</summary>
    public sealed class CacheList<T>(string key, T tDefault, Func<int>? actionOnCreateNumElementValue = null, Action? changed = null)
    {
        private List<T>? _items;
        private int _edition;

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
            if (_items == null || _edition != Prefs.Edition)
            {
                _edition = Prefs.Edition;
                _items = StoredJson.Read<List<T>>(key, AntiCheat.GetString(key)) ?? [];
            }
            FillUp(_items);
            return _items;
        }

        /// <summary>Takes over the server's list; none changes nothing.</summary>
        public void Sync(IEnumerable<T>? items)
        {
            if (items == null) return;
            (_items, _edition) = ([.. items], Prefs.Edition);
            FillUp(_items);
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

        private void FillUp(List<T> items)
        {
            if (actionOnCreateNumElementValue == null) return;
            for (var wanted = actionOnCreateNumElementValue(); items.Count < wanted;) items.Add(tDefault);
        }

        private void Write()
        {
            AntiCheat.SetString(key, StoredJson.Write(_items!));
            changed?.Invoke();
        }
    }
}
