namespace Quorvel.Game.Flow;

/// <summary>The popups of a level. Asked for by class or by name, each is there once.</summary>
public sealed partial class InGameUIManager : UIManagerBase<InGameUIManager>
{
    /// <summary>Hidden until a result is shown.</summary>
    public CurrencyBarInGame? currencyBarInGame;

    /// <summary>None makes one below this object.</summary>
    public PopupInGame popupInGame = null!;

    private Slowdown? _pause;

    public InGamePopupPrefabs Prefabs => (InGamePopupPrefabs)popupPrefabs;

    public PopupGameComplete? PopupGameWin => GetPopup<PopupGameComplete>();

    public PopupGameLose? PopupGameLose => GetPopup<PopupGameLose>();

    public PopupPause? PopupPause => GetPopup<PopupPause>();

    public PopupRevival? PopupRevival => GetPopup<PopupRevival>();

    public PopupNotice? PopupNotice => GetPopup<PopupNotice>();

    public PopupRewardItem? PopupReward => GetPopup<PopupRewardItem>();

    public PopupItemInfo? PopupItemInfo => GetPopup<PopupItemInfo>();

    public PopupRate? PopupRate => GetPopup<PopupRate>();

    public PopupEndGameVideo? PopupEndGameVideo => GetPopup<PopupEndGameVideo>();

    public PopupClaim? PopupClaim => GetPopup<PopupClaim>();

    public PopupItemReward? PopupItemReward => GetPopup<PopupItemReward>();

    public override bool IsFlown => MainScene.Instance is not { gameFinished: true };

    protected override int Rank => 1;

    protected override IPopup BottomPopup => popupInGame;

    protected override void OnWake()
    {
        popupPrefabs = Object.GetOrAdd<InGamePopupPrefabs>();
        popupInGame ??= Object.AddChild("level").Add<PopupInGame>();
        _ = Object.GetOrAdd<InGameButtonBackHandler>();
        base.OnWake();
    }

    /// <summary>What the server pays may open in the middle of a fight, and nobody can fly what he doesn't see. A match with others goes on.</summary>
    protected override void OnUpdate()
    {
        if (MainScene.Instance is { gameFinished: false, Rules.IsOnline: false } && !PopupStack.IsTopType(popupInGame))
            _pause ??= Time.Slow(0, "a popup covers the fight");
        else LetFightGoOn();
    }

    protected override void OnDestroy()
    {
        LetFightGoOn();
        base.OnDestroy();
    }

    /// <summary>Shows a popup in place of all others; only the level stays below it.</summary>
    public void ShowOverLevel(PopupBase? popup) => popup?.ShowPopupReplaceManyPopup(canBack: false, PopupStack.PopupStackCount - 1);

    /// <summary>The duel's own display, over the level's.</summary>
    public void ShowUIPVPPopup() => Prefabs.PopupUiPvpInGame?.Copy(Object.Parent).Active = true;

    private void LetFightGoOn()
    {
        _pause?.Dispose();
        _pause = null;
    }
}
