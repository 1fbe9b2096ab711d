/*
 * Plays a dialling phone between a recruitment and the reveal of its pilots. SetData stores the
 * ids and must come before showing; OnShowPopup resets the phone and starts Dial, which types
 * random keys and ends in Answer. OnSkip may cut in before that, so it stops the routine and calls
 * Answer itself, then hands the same ids to PopupReceivePilot, which replaces this popup.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A phone dials the new recruits, and takes the colour of the best of them.</summary>
public sealed class PopupPickMePilot : BasePopup<PopupPickMePilot>
{
    /// <summary>
    /// A character shares its index with its button in btnNumber, so reordering either one types
    /// the wrong key, and a fifteenth button would run past the end.
    /// </summary>
    private const string NUMBER = "123R456I789P.0";
    private const int PhoneTrack = 1;

    private static readonly string[] skin = ["blue", "purple", "yellow"];

    public Rig phoneAnimation = null!;
    public Rig[] btnNumber = [];
    public Label lMessage = null!;
    public Button btnPickMe = null!;
    public float timeTotalClickNumber = 2, timeBetweenClick = 0.1f;
    [SoundName] public string audioSkip = "";

    /// <summary>The last is the ring when somebody answers.</summary>
    [SoundName] public string[] audioPress = [];

    private int[] lsRw = [];
    private Routine? seq;

    public PopupPickMePilot SetData(IEnumerable<int> pilotIds)
    {
        lsRw = [.. pilotIds];
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        btnPickMe.Usable = false;
        lMessage.Text = "";
        phoneAnimation.Speed = 1;
        phoneAnimation.Skin = "default";
        yield return base.OnShowPopup();
        seq = Run(Dial());
    }

    /// <summary>The pilots are hired already: the back key would only lose their reveal.</summary>
    public override void OnClickBtnBack() { }

    public void OnSkip()
    {
        if (PopupStageManager.isWaiting) return;
        Sound.Play(audioSkip);
        Stop(seq);
        Answer();
        phoneAnimation.PlayEmpty(PhoneTrack, 0.1f);
        PopupRegistry.Current?.GetPopup<PopupReceivePilot>()?.SetData(lsRw, null).ShowPopupReplace(canBack: false);
    }

    private IEnumerator Dial()
    {
        yield return phoneAnimation.Play("appear", track: PhoneTrack, mix: 0);
        phoneAnimation.Play("idle", loops: true, track: PhoneTrack);
        var press = btnNumber[0].LengthOf("press");
        // Each round lasts press + timeBetweenClick, so the rounds fill timeTotalClickNumber,
        // rounded up: a press of 0.4 with the defaults gives 2 / 0.5 = 4 rounds.
        for (var presses = 0; presses < timeTotalClickNumber / (press + timeBetweenClick); presses++)
        {
            var key = Rng.Looks.Range(0, btnNumber.Length - 1);
            btnNumber[key].Play("press");
            yield return Wait.RealSeconds(press / 3);
            Sound.Play(audioPress[Rng.Looks.Range(0, audioPress.Length - 1)]);
            lMessage.Text += NUMBER[key];
            yield return Wait.RealSeconds(press * 2 / 3 + timeBetweenClick);
        }
        Sound.Play(audioPress[^1]);
        Answer();
    }

    /// <summary>
    /// The highest rarity picks the skin: 0, 2 and 1 give skin[2], yellow. An empty list counts as
    /// 0, blue.
    /// </summary>
    private void Answer() =>
        (btnPickMe.Usable, phoneAnimation.Speed, phoneAnimation.Skin) = (true, 2, skin[lsRw.Select(PelloGeneralExtension.rarity).DefaultIfEmpty().Max()]);
}
