namespace Quorvel.Game.Meta;

/// <summary>How far the rewards for a first purchase are claimed.</summary>
public sealed class FirstPurchaseClient : CEvent
{
    public int boxIndex, dayStart;

    public override OCEvent ToOCEvent() =>
        new ObscureFirstPurchaseClient { id = id, sequence = sequence, code = code, boxIndex = boxIndex, dayStart = dayStart };
}

/// <summary>The same, to work on. The day passes neither way, so each new copy begins one.</summary>
public sealed class ObscureFirstPurchaseClient : OCEvent
{
    public int boxIndex, dayStart;

    public override CEvent ToCEvent() => new FirstPurchaseClient { id = id, sequence = sequence, code = code, boxIndex = boxIndex, dayStart = dayStart };
}
