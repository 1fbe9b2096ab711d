/*
 * Takes the player's name, stores it in CachePvp and then opens the screen that was asked for.
 * SetTargetScreen, called directly or through Take, stores the destination in targetScreen before
 * the popup is used. Confirming a name or hearing of a Facebook login starts IEShowTargetScreen,
 * which waits until the popup stage is idle and then reads targetScreen. Backing out through this
 * class's own OnClickBtnBack empties that field, so the steps that mean to lead on close the popup
 * through the base method instead.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Asks for a name before the player meets others, and then leads on to where they wanted to go.</summary>
public sealed class PopupRegisterPvP : SocialPopup<PopupRegisterPvP>, ITakesData, IFinishesLogin
{
    private const int ShortestName = 1;

    public TextInput inputName = null!;
    public SceneObject buttonLoginFacebook = null!, buttonLoginGamecenter = null!;

    /// <summary>For who is logged in, another login would lead nowhere.</summary>
    public SceneObject Login = null!;

    private string targetScreen = "";

    protected override void OnWake()
    {
        base.OnWake();
        Listen(nameof(EventName.LoginFacebook.LoggedFacebook), _ => OnLoggedFacebook());
    }

    public bool Take(object? data)
    {
        SetTargetScreen(data as string ?? "");
        return true;
    }

    public void SetTargetScreen(string target) => targetScreen = target;

    public void OnClickBtnGo()
    {
        if (PopupStageManager.isWaiting) return;
        // Blanks at both ends do not count: "  Ann " is taken as "Ann", while "   " trims to
        // length 0, fails the pattern and only brings the notice.
        if (inputName.Text.Trim() is not { Length: >= ShortestName } name)
        {
            Notifier.Tell(ScriptLocalization.notifi_pvp_character.Replace("%{number_character}", $"{ShortestName}"), true);
            return;
        }
        CachePvp.Name = CachePvp.Output(name);
        Messages.Send(nameof(EventName.LoadProfile.LoadedProfile));
        // The base method is called on purpose: the override below would empty targetScreen, which
        // the routine started next still has to read.
        base.OnClickBtnBack();
        Chain.Start().Play(IEShowTargetScreen());
        PvpUtil.SendUpdatePlayer(nameof(PopupRegisterPvP), "");
    }

    public void OnClickBtnLoginFacebook() => SocialManager.Instance?.FBLogIn();

    public void LoginGamecenter() => SocialManager.Instance?.LoginGameCenter();

    public void OnFacebookLoginSuccessed()
    {
        base.OnClickBtnBack();
        SocialManager.LinkAccount();
    }

    public void OnFacebookLoginFailed()
    {
        if (!SocialManager.IsLoginCancelled) Notifier.Tell(ScriptLocalization.notifi_login_facebook_fail, true);
    }

    public void OnGCLoginSuccessed() => base.OnClickBtnBack();

    /// <summary>Who gives no name wants to go nowhere: a later login elsewhere must not lead on.</summary>
    public override void OnClickBtnBack()
    {
        // While the stage is waiting the target is kept, because IEShowTargetScreen may be
        // standing in its loop and reads the field only afterwards.
        if (!PopupStageManager.isWaiting) targetScreen = "";
        base.OnClickBtnBack();
    }

    protected override void OnShown() => LoadUI();

    private void LoadUI()
    {
        (buttonLoginFacebook.Active, buttonLoginGamecenter.Active, Login.Active, inputName.Text) = (true, false, !SocialManager.IsLoggedIn, CachePvp.Name);
        inputName.Leave();
    }

    private void OnLoggedFacebook() => Chain.Start().Play(IEShowTargetScreen());

    private IEnumerator IEShowTargetScreen()
    {
        Log.Info(">> >> Wait to show target screen");
        // At least one frame passes even if nothing is waiting, so a closing begun in the same
        // call has been started before the stage is checked.
        do yield return null;
        while (PopupStageManager.isWaiting);
        Log.Info(">> >> Show target screen");
        // A new profile of the network has no name yet.
        if (targetScreen.Length > 0 && CachePvp.Name.Length == 0)
        {
            // The same target is handed on, so the destination survives the second request for a
            // name. During play nothing is opened, and the routine ends either way.
            if (!InPlay) PopupManager.Instance.ShowRegisterPopup(targetScreen);
            yield break;
        }
        switch (targetScreen)
        {
            case "pvp": HomeWays.Replace("PopupMainPvP1v1", canBack: true); break;
            case "2vs2": HomeWays.Replace("PopupMainPvP2v2", canBack: true); break;
            case "tournament": HomeWays.Show("PopupTournament"); break;
            case "chatworld": HomeWays.Tabs?.OnClickBtnChat(); break;
            case "clan": PopupManager.Instance.ShowClanPopup(); break;
            case "ranking_home":
                targetScreen = "";
                HomeWays.Tabs?.OnClickBtnLeaderboard();
                break;
        }
    }
}
