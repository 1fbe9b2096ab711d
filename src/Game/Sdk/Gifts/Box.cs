namespace QuorvelGift;

/// <summary>A present that shows what it holds when it is opened.</summary>
public abstract class Box<T>
{
    public abstract T? Open();
}

/// <summary>Any one of the caller's list, as that stands at the opening.</summary>
public sealed class RandomBox<T>(List<T>? rewards) : Box<T>
{
    public override T? Open() => rewards.GetRandom(out _);
}
