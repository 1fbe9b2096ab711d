namespace Quorvel.Game.Meta;

/// <summary>Asks for a membership of the first generation, on behalf of a screen.</summary>
public sealed class CSGetRoyaltyPackInfo : CSMessage
{
    public const int HOME_SCREEN = 0, POP_ROYALTY_PACK = 1, POP_LUCKY_BOX = 2;

    public int type;

    public override string GetEvent() => Net.Events.GET_ROYALTY_PACK_INFO;
}
