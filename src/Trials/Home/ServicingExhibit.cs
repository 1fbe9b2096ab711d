namespace Quorvel.Game.Flow;

/// <summary>The mailbox as a server has closed it.</summary>
public sealed class ServicingExhibit : IExhibit
{
    public void Show()
    {
        HomeExhibits.PlayUpTo(15);
        HomeExhibits.Enter(_ => SCVersionConfig.isFeatureEnable(ForceUpdateType.Maintain, at: nameof(SCVersionConfig.mailType)));
    }
}
