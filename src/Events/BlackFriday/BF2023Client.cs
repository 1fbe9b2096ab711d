/*
 * Keeps a player's Black Friday counters in two types that turn into each other through Twin.Of.
 * Their bases differ and the fields are written out twice, so a new field belongs in both.
 */
namespace Quorvel.Game.Events;

/// <summary>A player's Black Friday.</summary>
public sealed class BF2023Client : CEvent
{
    public int inAppTime, pointInteresting, packInterestingTime;
    public int[]? packEngagingTime, packUniqueTime, stageUnique;

    public override OCEvent ToOCEvent() => Twin.Of<ObscuredBF2023Client>(this);
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredBF2023Client : OCEvent
{
    public int inAppTime, pointInteresting, packInterestingTime;
    public int[]? packEngagingTime, packUniqueTime, stageUnique;

    public override CEvent ToCEvent() => Twin.Of<BF2023Client>(this);
}
