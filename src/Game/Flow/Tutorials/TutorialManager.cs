using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>
/// Walks the player through lessons: dims the screen, lifts one button out of it, and lets the flight officer talk. It outlives scenes; a lesson does not.
/// </summary>
public sealed partial class TutorialManager : Behaviour
{
    public static readonly News<bool> ButtonsChanged = MessageID.TUTORIAL_UPDATE_DICTIONARY;

    /// <summary>Sent when a lesson begins to wait for "M_force_pass_step".</summary>
    public const string PassAwaited = "M_await_force_pass_step";

    private static TutorialManager? _instance;

    public Particles clickFX = null!;
    public SceneObject goHand = null!, cacheObj = null!, focusFX = null!;
    public Picture goBG = null!;
    public TutorialSpine spineTutorial = null!;

    /// <summary>The recruit screen may be left during the pilots' lesson.</summary>
    public bool canBack = true;

    private readonly Dictionary<string, Button> _dicTutBtn = [];
    private Scene? _scene;
    private bool _spineDone, _forcePass, _popupStep, _readyStart;
    private Routine _walksIn;

    /// <summary>None where the game was not started from its first scene.</summary>
    public static TutorialManager? Instance => _instance.OrNull();

    /// <summary>Something of a lesson is on the screen: keys and popups of their own accord wait.</summary>
    public static bool HoldsInput =>
        Instance is { } runner && (runner._isTeaching || runner.Highlighted != null || runner.spineTutorial.Object.Active || !runner._walksIn.Finished);

    public static TutorialManager Create() => Instance ?? Templates.Spawn("TutorialRunner").Need<TutorialManager>();

    /// <summary>The newest button of a name counts: those of an earlier home are gone.</summary>
    public void AddBtnToDictionary(string name, Button btn) => _dicTutBtn[name] = btn;

    public void ActiveBackground(bool value) => goBG.Object.Active = value;

    public void ChangeFadeColorTint(Colour color) => goBG.Tint = color;

    public void StatusFxFocus(bool isActive) => focusFX.Active = isActive;

    public void FocusFXPos(Vector2 pos) => focusFX.Position = pos;

    public void SetButtonCanBack(bool canBack) => this.canBack = canBack;

    /// <summary>Words that lead up to a step of the pilots' lesson.</summary>
    public void SpineStatus(Button btn, int step, string str) => OpenDialogue().InitSpine(btn, step, str).StartTutorial();

    /// <summary>The same, but the flight officer walks in when the doors stand open.</summary>
    public void SpineWhenSeen(Button btn, int step, string str) => _walksIn = Run(WalkIn(btn, step, str));

    public void SpineStatus(string str, int part) => OpenDialogue().InitSpine(str, part).StartTutorial();

    public void SpineStatus(string str) => OpenDialogue().InitSpine(str).StartTutorial();

    /// <summary>Does by key what the lesson asks a finger for.</summary>
    public void Confirm()
    {
        if (Highlighted != null) Highlighted.Click();
        else if (onclickArea.Active) OnClickSkip();
        else if (spineTutorial.Object.Active) spineTutorial.DisplayNextSentence();
    }

    /// <summary>The back key counts where the lesson asks to go back, and has heard enough of what it says.</summary>
    public void GoBack()
    {
        if (Highlighted == null || Highlighted.Object.Get<TutorialButton>() is { IsWayBack: true }) Confirm();
        else PointAgain();
    }

    /// <summary>A tap beside the button: the hand jumps, or the game would seem to hang.</summary>
    public void PointAgain()
    {
        if (goHand.Active) goHand.Children[0].Shake(26, 0.3f).Real();
    }

    public void SetStatusSpineDone(Message<bool> message) => _spineDone = message.Data;

    public void ForcePassStep(Message<bool> message) => _forcePass = message.Data;

    public void ShowPopupStep(Message<bool> message) => _popupStep = message.Data;

    public void ReadyStartTut(Message<bool> message) => _readyStart = message.Data;

    /// <summary>A screen has brought its buttons: a lesson that waits for one is patient anew.</summary>
    public void SetStatusUpdateDict(Message<bool> message)
    {
        if (message.Data) _waited = 0;
    }

    protected override void OnWake()
    {
        if (Instance != null)
        {
            Object.Destroy();
            return;
        }

        _instance = this;
        Object.KeepAcrossScenes();
        Listen(ButtonsChanged, SetStatusUpdateDict);
        Listen(TutorialSpine.Done, SetStatusSpineDone);
        Listen(MessageID.FORCE_PASS_STEP_TUT, ForcePassStep);
        Listen(MessageID.SHOW_POPUP_STEP_TUT, ShowPopupStep);
        Listen(MessageID.TUTORIAL_START, ReadyStartTut);
        Listen(LoadingSceneManager.SceneLeft, _ => Abandon());
        Scenes.Changing += ForgetButtons;
    }

    protected override void OnUpdate()
    {
        if (_scene != null && _scene != Scenes.Current) Abandon();

        // The screen went from under the lifted button: nothing is left to press.
        if (Highlighted != null && !_isPressed && _changeParentObjs.Exists(lifted => !lifted.HasHome)) DropHighlight();
    }

    protected override void OnDestroy()
    {
        Scenes.Changing -= ForgetButtons;
        if (_instance == this) Center.Instance.Remove<TutorialQuib>().Remove<NewUserTut>();
    }

    private TutorialSpine OpenDialogue()
    {
        _scene = Scenes.Current;
        spineTutorial.Object.Active = false;
        spineTutorial.Object.Active = true;
        return spineTutorial;
    }

    /// <summary>A button holds on to its whole screen.</summary>
    private void ForgetButtons(Scene next)
    {
        foreach (var (name, button) in _dicTutBtn)
            if (button.Destroyed) _dicTutBtn.Remove(name);
    }

    private IEnumerator WalkIn(Button btn, int step, string str)
    {
        yield return Wait.While(() => LoadingSceneManager.IsCovering);
        SpineStatus(btn, step, str);
    }

    /// <summary>What was begun is taken up again at the next home.</summary>
    private void Abandon()
    {
        StopAll();
        DropHighlight();
        EndLevelTutorial();
        _scene = null;
        spineTutorial.Object.Active = false;
        onclickArea.Active = false;
        clickFX.Object.Active = false;
    }
}
