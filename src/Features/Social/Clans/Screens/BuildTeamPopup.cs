/*
 * Collects the name, type, level and emblem of a new clan and passes them to ClanFounding. OnShown
 * resets the form and listens for the outcome; Accept sends the request and withdraws the button,
 * which OnCreatedClan offers again if no clan came of it. The emblem is read from AvatarTeamPopup,
 * both on showing and on coming back.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The form for a new clan.</summary>
public sealed class BuildTeamPopup : SubPopupTeam
{
    public const int HighestLevel = 125;

    public Label lTeamType = null!, lGem = null!, lGemDeactive = null!;
    public ClanStepper levels = null!;
    public TextInput inputName = null!;
    public SceneObject bAccept = null!, bAcceptDeactive = null!;
    public Picture sAvatar = null!;

    public bool isClose { get; private set; }

    public int level { get; private set; }

    public int avatar { get; private set; }

    public ClanInfo? ci { get; private set; }

    public void OnClickType() => SetType(!isClose);

    public void OnLeftClickLevel() => SetLevel(level - ClanUtil.LevelStep);

    public void OnRightClickLevel() => SetLevel(level + ClanUtil.LevelStep);

    public void SelectAvatar() => ClanScreens.Open<AvatarTeamPopup>();

    public void Accept()
    {
        if (PopupStageManager.isWaiting) return;

        Log.Info($"max level : {HomeWays.BestLevel}");
        // The button goes only when Send returns true; otherwise the player can press it again.
        if (ClanFounding.Send(new CSClanCreate(inputName.Text, avatar, isClose ? ClanInfo.Closed : ClanInfo.Open, level)))
            OfferAccept(false);
    }

    public void OnCreatedClan(Message<ClanInfo?> message)
    {
        // With a negative price the news is ignored, and ci and the button stay as they are.
        if (ClanFounding.Price < 0) return;

        ci = ClanFounding.TellOutcome(message);
        OfferAccept(ci == null);
    }

    public override IEnumerator OnBackFromPrevious()
    {
        TakeAvatar();
        return base.OnBackFromPrevious();
    }

    protected override void OnShown()
    {
        SetType(false);
        SetLevel(0);
        TakeAvatar();
        OfferAccept(true);
        lGem.Number = lGemDeactive.Number = ClanFounding.Price;
        inputName.Text = "";
        Listen(ClanNews.CreatedClan, OnCreatedClan);
    }

    private void SetType(bool isClosed) => (isClose, lTeamType.Text) = (isClosed, ClanUtil.TypeText(isClosed));

    /// <summary>
    /// Clamped before it is stored: at 125 a step up wants 130 and stays at 125, at 0 a step down
    /// wants -5 and stays at 0. The stepper gets the same limits, so it greys the arrow there.
    /// </summary>
    private void SetLevel(int wanted) => levels.Show(level = Math.Clamp(wanted, 0, HighestLevel), 0, HighestLevel);

    private void TakeAvatar() => sAvatar.Sprite = ClanUtil.GetClanAvatar(avatar = AvatarTeamPopup.avatarCached);

    private void OfferAccept(bool isOffered) => (bAccept.Active, bAcceptDeactive.Active) = (isOffered, !isOffered);
}
