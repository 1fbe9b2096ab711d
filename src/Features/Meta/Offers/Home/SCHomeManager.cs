namespace Quorvel.Game.Meta;

/// <summary>Asks at each visit of home whether the server knows the player as a member.</summary>
public sealed class SCHomeManager : Behaviour
{
    protected override void OnStart()
    {
        Listen(SCGetRoyaltyPackInfo.News, message =>
        {
            if (message.Data is { type: CSGetRoyaltyPackInfo.HOME_SCREEN, status: SCMessage.SUCCESS } told)
                OrrinCacheGame.SetAlreadyBuyRoyalPack(told.data?.status == RoyaltyPackData.ACTIVE ? 1 : 0);
        });
        new CSGetRoyaltyPackInfo { type = CSGetRoyaltyPackInfo.HOME_SCREEN }.Send(false);
    }
}
