using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>How deep a clan screen lies. Those of layer two take the lobby's place, so back from them opens it again.</summary>
public enum LayerSubPopup { zero, one, two, three, four, five, six, seven, eight, nine, ten }

/// <summary>A clan screen on the popup stack.</summary>
public abstract class SubPopupTeam : BasePopupEvent
{
    private const int LowestOrder = 10;

    public LayerSubPopup layer;
    public SceneObject? loading;

    /// <summary>That of the latest request for any screen: copy what is needed in <see cref="Active"/>.</summary>
    public TeamPopupData? data { get; private set; }

    /// <summary>News of the own clan leave it open; all others give way to the lobby.</summary>
    public virtual bool OutlastsNews => false;

    protected bool IsLoading
    {
        set => loading?.Active = value;
    }

    /// <summary>Called on every screen for every request.</summary>
    public virtual void Active(Type type, TeamPopupData? payload)
    {
        data = payload;
        if (type != GetType() || Object.ActiveInTree) return;

        // It sleeps until its first showing, which needs these already.
        uiPanel ??= Object.Need<Panel>();
        uiPanel.SortingOrder ??= LowestOrder;
        fadeEffect ??= Object.GetOrAdd<FadeEffectPanel>();
        ShowPopup();
    }

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;

        base.OnClickBtnBack();
        if (layer == LayerSubPopup.two) Chain.Start().Play(ReturnToLobby());
    }

    public override IEnumerator OnBackFromPrevious()
    {
        Object.GetInParent<PopupTeamGeneral>()?.curPopup = GetType();
        yield break;
    }

    /// <summary>The place to listen and to ask the server: a popup that is only being made does not get here.</summary>
    protected virtual void OnShown() { }

    protected sealed override void OnEnable()
    {
        if (!PopupStack.Contains(this)) return;

        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            if (loading is { Active: true }) AskAgain();
        });
        OnShown();
    }

    protected override void OnWake()
    {
        base.OnWake();
        IsLoading = false;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsLoading = false;
    }

    /// <summary>What it waits for was lost with the last line. Unless it knows better it is shown anew, and asks anew.</summary>
    protected virtual void AskAgain()
    {
        Object.Active = false;
        Object.Active = true;
    }

    private static IEnumerator ReturnToLobby()
    {
        while (PopupStageManager.isWaiting) yield return null;
        if (CachePvp.clanInfo != null) ClanScreens.Open<LobbyTeamPopup>(closeCurrent: true);
    }
}

/// <summary>A clan screen with nothing to do but to be read.</summary>
public sealed class QuestTeamPopup : SubPopupTeam;
