/*
 * Plays a reveal for one pilot id after another. SetData must come before OnShowPopup, which
 * starts at index 0. The list does not advance by itself: SkipOne moves to the next pilot and
 * SkipAll goes straight to the end. Past the last pilot, OnFinish either runs the follow-up action
 * or closes through BaseClickBack.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Reveals new pilots one after the other: first a shadow, then who it is, then the stars.</summary>
public sealed class PopupReceivePilot : BasePopup<PopupReceivePilot>
{
    /// <summary>
    /// Rarity 0 lights three stars, rarity 2 five.
    /// </summary>
    private const int StarsOverRarity = 3;
    private const float SecondsOfShadow = 1.3f, SecondsToLight = 0.3f, SecondsBetweenStars = 0.4f;
    private static readonly Colour DarkStar = new(0.18f, 0.18f, 0.18f);

    public Label lName = null!, lRarity = null!, lSkip = null!;
    public Picture sPilot = null!, Rays = null!;
    public Picture[] sStar = [];
    public Widget pilotInfo = null!;

    /// <summary>The light behind a pilot, by rarity.</summary>
    public Colour[] Lights = [];

    private List<int> _lsPilotID = [];
    private int _curIndex;
    private Action? _actionOnComplete, _actionCallBack;
    private Routine? _reveal;

    /// <summary>With something to follow the last pilot, that takes its place; else it closes.</summary>
    public PopupReceivePilot SetData(IEnumerable<int> pilotIds, Action? actionOnComplete)
    {
        (_lsPilotID, _actionOnComplete) = ([.. pilotIds], actionOnComplete);
        return this;
    }

    public PopupReceivePilot SetActionCallBack(Action? closed)
    {
        _actionCallBack = closed;
        return this;
    }

    public void SkipOne()
    {
        if (!PopupStageManager.isWaiting) Reveal(_curIndex + 1);
    }

    public void SkipAll()
    {
        if (!PopupStageManager.isWaiting) OnFinish();
    }

    /// <summary>
    /// Calls the base version past the empty override below, so the popup can still close. The
    /// callback is cleared before it runs, so it fires once even if it leads back here.
    /// </summary>
    public void BaseClickBack()
    {
        var closed = _actionCallBack;
        _actionCallBack = null;
        closed?.Invoke();
        base.OnClickBtnBack();
    }

    /// <summary>The back key does not take a new pilot off the screen.</summary>
    public override void OnClickBtnBack() { }

    public override IEnumerator OnShowPopup()
    {
        Object.Active = true;
        lSkip.Text = _lsPilotID.Count > 1 ? "Skip All" : ScriptLocalization.msg_touch_to_claim;
        if (_lsPilotID.Count > 0) Reveal(0);
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 1));
    }

    private void Reveal(int index)
    {
        // Stops the earlier pilot's steps, which would otherwise go on lighting stars over the new
        // one.
        Stop(_reveal);
        _curIndex = index;
        if (index < _lsPilotID.Count) _reveal = Run(Steps(_lsPilotID[index]));
        else OnFinish();
    }

    private IEnumerator Steps(int id)
    {
        var rarity = SetUI(id);
        Sound.Play("GetReward");
        _ = sPilot.Object.ScaleTo(1, SecondsToLight).Ease(Ease.OutCubic).Real().For(this);
        yield return Wait.RealSeconds(SecondsOfShadow);
        _ = sPilot.TintTo(Colour.White, SecondsToLight).Real().For(this);
        _ = pilotInfo.FadeTo(1, SecondsToLight).Real().For(this);
        // Take ends at the last star there is, whatever the rarity. Five stars need 5 x 0.4 = 2
        // seconds after the shadow lifts.
        foreach (var star in sStar.Take(rarity + StarsOverRarity))
        {
            yield return Wait.RealSeconds(SecondsBetweenStars);
            (star.Tint, star.Object.LocalScale) = (Colour.White, new Vector2(0.4f));
            _ = star.Object.ScaleTo(1, 0.2f).Ease(Ease.OutBack).Real();
            Sound.Play("StarWin");
        }
    }

    /// <summary>
    /// Puts the view back into shadow and returns the rarity, which must be a valid index into
    /// Lights.
    /// </summary>
    private int SetUI(int id)
    {
        var row = PilotSheetSource.Get(id);
        // Comes before the resets, as a fade still running from the last pilot would overwrite
        // them.
        Tweens.KillAll(this);
        (lName.Text, lRarity.Text, pilotInfo.Alpha) = (row.Name, $"{(RarityPilot)row.rarity}", 0);
        (Rays.Tint, lRarity.Tint) = (Lights[row.rarity].WithAlpha(0.5f), Lights[row.rarity]);
        (sPilot.Sprite, sPilot.Tint, sPilot.Object.LocalScale) = ($"UI5_Pilot_Art{id}", Colour.Black, new Vector2(4));
        foreach (var star in sStar) star.Tint = DarkStar;
        return row.rarity;
    }

    private void OnFinish()
    {
        // Cleared before the call, so a second finish finds null and closes the popup instead.
        var next = _actionOnComplete;
        _actionOnComplete = null;
        if (next != null) next();
        else BaseClickBack();
    }
}
