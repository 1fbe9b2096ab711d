namespace Quorvel.Game.Ui;

/// <summary>Writes a record into a row.</summary>
public interface IFilter<in D, in I>
{
    void Fill(D data, I item);
}

/// <summary>Makes one more row.</summary>
public interface ICreator<out I>
{
    I Get();
}

/// <summary>Brings the records.</summary>
public interface ILoader<out T>
{
    T Load();
}

/// <summary>Builds rows from three exchangeable parts: load, make enough rows, fill them. Rows beyond the records stay as they are.</summary>
public abstract class GeneratorBehaviour<D, I> : SimpleSerializedBehaviour
{
    public List<I> items = [];
    public IFilter<D, I>? filter;
    public ICreator<I>? creator;
    public ILoader<List<D>>? loader;

    public List<D> data { get; protected set; } = [];

    public void Set(IFilter<D, I> part) => filter = part;

    public void Set(ILoader<List<D>> part) => loader = part;

    public void Set(ICreator<I> part) => creator = part;

    public void LoadData() => data = Part(loader).Load();

    public void CreateItem()
    {
        while (items.Count < data.Count) items.Add(Part(creator).Get());
    }

    public virtual void Generate()
    {
        for (var i = 0; i < data.Count; i++) Part(filter).Fill(data[i], items[i]);
    }

    /// <summary>A part that nobody set may be a behaviour of the same object, this one included.</summary>
    private T Part<T>(T? part) where T : class => part ?? Object.Need<T>();
}
