namespace Simple;

/// <summary>News known by the types of what they carry: whoever listens for a type hears every such message.</summary>
public static partial class Messenger
{
    private static readonly List<(Type News, Func<IEnumerable<Delegate>> Handlers)> Lines = [];

    /// <summary>The kind of handler that news is for, whether there is one or not; for checks.</summary>
    public static event Action<Type>? Sent;

    /// <summary>To what something listens now; for checks.</summary>
    public static IEnumerable<Type> HeardBy(object listener) =>
        Lines.Where(line => line.Handlers().Any(handler => handler.Target == listener)).Select(line => line.News);

    public static void Subscribe<T>(Action<T> handler) => Line<Action<T>>.Add(handler);

    public static void Subscribe<T1, T2>(Action<T1, T2> handler) => Line<Action<T1, T2>>.Add(handler);

    public static void UnSubscribe<T>(Action<T> handler) => Line<Action<T>>.Remove(handler);

    public static void UnSubscribe<T1, T2>(Action<T1, T2> handler) => Line<Action<T1, T2>>.Remove(handler);

    public static void Send<T>(T a) => Line<Action<T>>.Call(a, static (handler, a) => handler(a));

    public static void Send<T1, T2>(T1 a, T2 b) => Line<Action<T1, T2>>.Call((a, b), static (handler, all) => handler(all.a, all.b));

    /// <summary>The handlers for one combination of types, in the order in which they came.</summary>
    private static class Line<THandler> where THandler : Delegate
    {
        private static readonly List<THandler?> Handlers = [];
        private static int _sends;

        static Line() => Lines.Add((typeof(THandler), () => Handlers.OfType<Delegate>()));

        public static void Add(THandler handler) => Handlers.Add(handler);

        public static void Remove(THandler handler)
        {
            var index = Handlers.IndexOf(handler);
            if (index < 0) return;

            // A place is kept while messages are under way, so that nobody behind it is skipped.
            if (_sends > 0) Handlers[index] = null;
            else Handlers.RemoveAt(index);
        }

        /// <summary>Who joins meanwhile is still called. The first failure is logged and ends this message.</summary>
        public static void Call<TArgs>(TArgs args, Action<THandler, TArgs> call)
        {
            _sends++;
            Sent?.Invoke(typeof(THandler));
            try
            {
                for (var i = 0; i < Handlers.Count; i++)
                    if (Handlers[i] is { } handler) call(handler, args);
            }
            catch (Exception fault)
            {
                Log.Error(fault);
            }
            finally
            {
                if (--_sends == 0) Handlers.RemoveAll(static handler => handler == null);
            }
        }
    }
}
