/*
 * Holds the look of tier rows: BPConfig turns a State into a colour or background, and the two row
 * classes apply it to their parts. EventTierRow gives both the tier number and its tint. The rows
 * decide nothing about claims: the caller passes the state and the action for a press, and has to
 * call the setters again after a change.
 */
using static Quorvel.Game.Events.ILBattlePass_2021;

namespace Quorvel.Game.Events;

/// <summary>The colours and backgrounds of the tiers of an event's pass.</summary>
public sealed class BPConfig : Behaviour
{
    public Colour COLOR_RECEIVED = Colour.Parse("444444"), COLOR_CAN_RECEIVE = Colour.White, COLOR_UP_COMING = Colour.Parse("9A9A9A");
    [PictureName] public string SPRITE_NAME_BASIC_RECEIVED = "", SPRITE_NAME_BASIC_CAN_RECEIVE = "", SPRITE_NAME_BASIC_UP_COMING = "";
    [PictureName] public string SPRITE_NAME_ADVANCE_RECEIVED = "", SPRITE_NAME_ADVANCE_CAN_RECEIVE = "", SPRITE_NAME_ADVANCE_UP_COMING = "";

    public Colour ColourOf(State state) => Pick(state, COLOR_CAN_RECEIVE, COLOR_RECEIVED, COLOR_UP_COMING);

    public string BasicOf(State state) => Pick(state, SPRITE_NAME_BASIC_CAN_RECEIVE, SPRITE_NAME_BASIC_RECEIVED, SPRITE_NAME_BASIC_UP_COMING);

    public string AdvanceOf(State state) => Pick(state, SPRITE_NAME_ADVANCE_CAN_RECEIVE, SPRITE_NAME_ADVANCE_RECEIVED, SPRITE_NAME_ADVANCE_UP_COMING);

    /// <summary>
    /// Gray has no look of its own here and falls to the last value, the one for up_coming; callers
    /// that want otherwise test for gray first.
    /// </summary>
    private static T Pick<T>(State state, T ready, T received, T other) => state == State.can_receive ? ready : state == State.received ? received : other;
}

/// <summary>One tier of an older pass's list.</summary>
public sealed class BattlePass_2021 : AQData
{
    public bool active, isClaimBasic, unlockAdvance;
    public int tier;
    public RewardInfo? basic;
    public List<bool> isClaimAdvance = [];
    public List<RewardInfo> advance = [];
}

/// <summary>What both kinds of tier row have: the number, and a background for each track.</summary>
public abstract class EventTierRow : AQItem
{
    public BPConfig CF = null!;
    public Picture sBasic = null!, sAdvance = null!, sTier = null!;
    public Label lTier = null!;

    public void SetLabel(string tier, State state)
    {
        lTier.Text = tier;
        // Gray leaves the tint from the call before.
        if (state != State.gray) sTier.Tint = CF.ColourOf(state);
    }
}

/// <summary>A reward of an older tier row.</summary>
public sealed class TierCard : Behaviour
{
    public Picture Icon = null!;
    public Label Amount = null!;
    public SceneObject Glow = null!, Tick = null!;
}

/// <summary>The older tier row: a free card and up to three of the advance track, which have grey twins.</summary>
public sealed partial class ILBattlePass_2021 : EventTierRow
{
    public TierCard cardBasic = null!;
    /// <summary>
    /// Both arrays go by the same index, so a card and its grey twin need the same place.
    /// </summary>
    public TierCard[] cardAdvance = [], cardAdvanceGray = [];
    public SceneObject borderBasic = null!, borderAdvance = null!;
    public bool usingTickClaimed = true;

    /// <summary>
    /// The value gray has to stay first: as the default of the enum it is what the generator's
    /// FirstOrDefault yields for a tier without any advance reward.
    /// </summary>
    public enum State { gray, can_receive, up_coming, received }
}

/// <summary>The newer tier row, whose places show rewards of any kind.</summary>
public sealed class ILBattlePass_2022 : EventTierRow
{
    public UIItemAdapter basic = null!;
    public UIItemAdapter[] advance = [];
    public SceneObject glowBasic = null!, auraBasic = null!, tickIconBasic = null!, glowAdvance = null!;
    /// <summary>
    /// Parallel to the advance slots: index 0 is the first advance reward, which is column 1 in the
    /// generator.
    /// </summary>
    public SceneObject[] lockIconAdvance = [], tickIconAdvance = [], auraAdvance = [];

    /// <summary>
    /// Gray sets the action and turns glow, aura and tick off, but leaves the slot's material and
    /// the background as they were.
    /// </summary>
    public void SetBasic(State state, Action? onClick)
    {
        Dress(basic, state, onClick, blends: state != State.gray);
        (glowBasic.Active, auraBasic.Active, tickIconBasic.Active) = (state == State.can_receive, state == State.can_receive, state == State.received);
        if (state != State.gray) sBasic.Sprite = CF.BasicOf(state);
    }

    public void SetAdvance(int index, State state, Action? onClick)
    {
        // Here gray does blend, since a locked advance reward is shown in grey under its lock.
        Dress(advance[index], state, onClick, blends: true);
        (lockIconAdvance[index].Active, tickIconAdvance[index].Active, auraAdvance[index].Active) = (state == State.gray, state == State.received,
            state == State.can_receive);
    }

    /// <summary>
    /// Dresses the lane as a whole, not one slot. The generator passes can_receive when any reward
    /// in it waits, and otherwise the state of the first, so a locked lane gets the up_coming
    /// background.
    /// </summary>
    public void SetAdvance(State state) => (glowAdvance.Active, sAdvance.Sprite) = (state == State.can_receive, CF.AdvanceOf(state));

    private static void Dress(UIItemAdapter slot, State state, Action? onClick, bool blends)
    {
        // The action is set before ValidateAction, which is called for a null action too, so a
        // slot that was claimable loses its earlier press.
        slot.AdapterAction = onClick;
        slot.ValidateAction();
        // For can_receive the blend gets null in place of a material, which replaces the one of an
        // earlier state. A slot without a handle or blender is passed over.
        if (blends) slot.handle?.blender?.Blend(state switch
        {
            State.gray => MaterialManager.Instance.GrayScaleScroll,
            State.up_coming => MaterialManager.Instance.GrayCoveredScroll,
            State.received => MaterialManager.Instance.BlackCoveredScroll,
            _ => null,
        });
    }
}
