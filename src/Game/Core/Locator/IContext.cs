namespace Simple;

/// <summary>How features reach each other's living objects. Each answer is the context itself, so that calls chain.</summary>
public interface IContext
{
    IContext Get<T>(out T? found) where T : class;

    /// <summary>Makes and keeps one when there is none.</summary>
    IContext GetOrCreate<T>(out T? found) where T : class, new();

    IContext Add<T>(T thing) where T : class;

    IContext Remove<T>() where T : class;

    /// <summary>Everything that is a T, whatever it was registered as.</summary>
    IContext All<T>(out IEnumerable<T> found) where T : class;

    /// <summary>A tag for the next call that names one object; <see cref="All{T}"/> leaves it waiting.</summary>
    IContext By(string tag);
}

/// <summary>Wants to know the context that made it.</summary>
public interface IInject<TContext>
{
    TContext Context { get; set; }
}

/// <summary>Sets itself up once the context knows it.</summary>
public interface IInitialize
{
    void OnInitialize();
}

/// <summary>Starts by itself as soon as it is made.</summary>
public interface ITutorial
{
    void OnStart();
}

/// <summary>Holds something for one play, and lets go of it when the way leads home.</summary>
public interface IDisposableOnPlay
{
    void DisposeOnPlay();
}

/// <summary>Hears that the center has forgotten it: what it still meant to say is of a save that has gone.</summary>
public interface IForgotten
{
    void OnForgotten();
}
