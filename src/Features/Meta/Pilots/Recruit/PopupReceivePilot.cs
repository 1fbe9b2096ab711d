/*
 * Shows recruited pilots singly, then either a summary of them or whatever is to follow. SetData
 * comes first, since OnShowPopup reads the list and starts Reveal at 0. Reveal runs Steps for one
 * pilot, and nothing moves on from there until SkipOne, SkipAll or Confirm asks for a later index;
 * an index past the last leads to OnFinish. BaseClickBack is the way out, because OnClickBtnBack
 * is empty here. Each Reveal stops the routine in _reveal and completes the tweens registered by
 * Own.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Reveals new pilots one after the other: first a shadow, then who it is, then the stars. Ten are shown together at the end.</summary>
public sealed partial class PopupReceivePilot : BasePopup<PopupReceivePilot>, IPilotReveal, IConfirm
{
    /// <summary>
    /// Sent when this popup hides during the unfinished recruit lesson; PopupRecruitPilot answers
    /// it by pointing at its back button.
    /// </summary>
    public static readonly News<bool> RecruitLesson = MessageID.BACK_TO_RECRUIT_TUT;

    private const float SecondsOfDark = 0.1f, SecondsOfShadow = 0.8f, SecondsToLight = 0.3f, SecondsToPart = 0.7f, SecondsToStars = 0.5f,
        SecondsOfStar = 0.2f;

    /// <summary>
    /// Art and info part sideways as the light comes: the art goes 28 to the right, the info 60 to
    /// the left.
    /// </summary>
    private static readonly Vector2 ArtFrom = new(0, -154), ArtTo = new(28, -154), InfoFrom = new(-76, -221), InfoTo = new(-136, -221);

    public Label lName = null!, lSkip = null!;
    public Picture sRarity = null!, sPilot = null!, sFlag = null!;
    public Picture[] sStar = [];
    public Widget pilotInfo = null!;
    public PilotAvatar[] pilotRW = [];
    public SceneObject one = null!, many = null!;
    public Curve? curse;
    [SoundName] public string audioSkip = "";

    /// <summary>One of each for every rarity.</summary>
    [SoundName] public string[] audioReceivePilot = [];

    /// <summary>The light of his rarity: around the shadow, behind him, and as he shows himself.</summary>
    public RevealLight Sky = null!, Rays = null!, Burst = null!;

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

    IPilotReveal IPilotReveal.SetData(IEnumerable<int> pilotIds, Action? actionOnComplete) => SetData(pilotIds, actionOnComplete);

    public void SkipOne() => SkipTo(_curIndex + 1);

    /// <summary>
    /// The count is one past the last index, so Reveal goes straight to OnFinish.
    /// </summary>
    public void SkipAll() => SkipTo(_lsPilotID.Count);

    public void Confirm()
    {
        if (many.Active) BaseClickBack();
        else SkipOne();
    }

    /// <summary>What was to follow the pilots also follows their summary.</summary>
    public void BaseClickBack()
    {
        if (PopupStageManager.isWaiting) return;
        if (_actionOnComplete is { } next)
        {
            next();
            // It stays for whoever takes its place, unless that has taken itself back.
            var stays = _actionOnComplete != null;
            _actionOnComplete = null;
            if (stays) return;
        }
        // Cleared before the call, so it runs once even if the callback comes back here.
        var closed = _actionCallBack;
        _actionCallBack = null;
        closed?.Invoke();
        base.OnClickBtnBack();
    }

    /// <summary>The back key does not take a new pilot off the screen.</summary>
    public override void OnClickBtnBack() { }

    public override IEnumerator OnShowPopup()
    {
        (Object.Active, one.Active, many.Active) = (true, true, false);
        lSkip.Object.GetInParent<Button>().ShowClaim(_lsPilotID.Count <= 1);
        lSkip.Text = _lsPilotID.Count > 1 ? ScriptLocalization.skip_all : ScriptLocalization.msg_touch_to_claim;
        // Starts ahead of the fade, so the first reveal runs alongside it. An empty list reveals
        // nothing.
        if (_lsPilotID.Count > 0) Reveal(0);
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 1));
    }

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        sPilot.Tint = Colour.Black;
        if (OrrinCacheGame.IsTutorialCompleted(TutorialType.Pilot_Recruit_Part2) || !PilotDeals.AreOpen) yield break;
        Messages.Send(RecruitLesson, true);
        TutorialManager.Instance?.SetButtonCanBack(true);
    }

    private void SkipTo(int index)
    {
        if (PopupStageManager.isWaiting) return;
        Sound.Play(audioSkip);
        Reveal(index);
    }

    private void Reveal(int index)
    {
        // The order matters: a routine still running could start new tweens, and tweens left
        // unfinished would go on changing the art after SetUI has put it back at its start.
        Stop(_reveal);
        Tweens.CompleteAll(this);
        (Rays.Object.Active, Burst.Object.Active) = (false, false);
        _curIndex = index;
        if (index < _lsPilotID.Count) _reveal = Run(Steps(_lsPilotID[index]));
        else OnFinish();
    }

    /// <summary>
    /// Counted from the start, the shadow comes at 0.1 s, the light at 0.9 and the first star at
    /// 1.4. A star grows for 0.2 and rests for 0.2, so a third begins at 2.2.
    /// </summary>
    private IEnumerator Steps(int id)
    {
        var rarity = SetUI(id);
        var worth = new Worth(Worth.Rare + rarity);
        Sky.Shine(worth);
        Sound.Play(audioReceivePilot[rarity]);
        yield return Wait.RealSeconds(SecondsOfDark);

        (sPilot.Tint, sFlag.Object.Active) = (Colour.Black, true);
        Rays.Shine(worth);
        Own(sPilot.Object.ScaleTo(1, SecondsToLight).Ease(Ease.OutCubic));
        yield return Wait.RealSeconds(SecondsOfShadow);

        Burst.Shine(worth);
        Own(sPilot.TintTo(Colour.White, SecondsToLight), pilotInfo.FadeTo(1, SecondsToLight), sPilot.Object.MoveLocalTo(ArtTo, SecondsToPart),
            pilotInfo.Object.MoveLocalTo(InfoTo, SecondsToPart));
        yield return Wait.RealSeconds(SecondsToStars);
        foreach (var star in sStar.Take(rarity + QuibCacheGame.FirstStarOverRarity))
        {
            (star.Tint, star.Object.LocalScale) = (PilotAvatar.Active, new Vector2(0.4f));
            Own(star.Object.ScaleTo(1, SecondsOfStar).Paced(curse));
            SoundManager.SoundStarWin();
            yield return Wait.RealSeconds(2 * SecondsOfStar);
        }
    }

    /// <summary>
    /// Ties tweens to this popup, which is how Tweens.CompleteAll in Reveal finds them; one started
    /// without it would run on after a skip.
    /// </summary>
    private void Own(params ReadOnlySpan<Tween> tweens)
    {
        foreach (var tween in tweens) _ = tween.Real().For(this);
    }

    /// <summary>
    /// Puts everything back to the start of a reveal and returns the rarity. The art is clear
    /// rather than black, so it stays unseen until Steps turns it into a shadow.
    /// </summary>
    private int SetUI(int id)
    {
        var row = PilotSheetSource.Get(id);
        (lName.Text, pilotInfo.Alpha, pilotInfo.Object.LocalPosition) = (HangarValue.PilotNames(id), 0, InfoFrom);
        (sRarity.Sprite, sRarity.Object.LocalScale) = (PilotAvatar.SPRITE_NAME_RARITY_PILOT_PREFIX + row.rarity, new Vector2(1.5f));
        (sFlag.Sprite, sFlag.Object.Active) = (PilotAvatar.FlagOf(row.nation, PilotAvatar.SPRITE_NAME_FLAG_PILOT_BIG_PREFIX), false);
        (sPilot.Sprite, sPilot.Tint, sPilot.Object.LocalScale, sPilot.Object.LocalPosition) = (PilotAvatar.SPRITE_NAME_ART_PREFIX + id, Colour.Clear,
            new Vector2(4), ArtFrom);
        // Comes after the sprite is set, as the size is taken from it.
        sRarity.TakeNaturalSize();
        sPilot.TakeNaturalSize();
        foreach (var star in sStar) star.Tint = PilotAvatar.DeActive;
        return row.rarity;
    }

    private void OnFinish()
    {
        // The summary needs exactly one pilot for each card: with ten cards, a single recruit goes
        // straight to BaseClickBack.
        if (_lsPilotID.Count != pilotRW.Length)
        {
            BaseClickBack();
            return;
        }
        (one.Active, many.Active) = (false, true);
        foreach (var (card, id) in pilotRW.Zip(_lsPilotID)) card.SetDataTall(id);
    }
}
