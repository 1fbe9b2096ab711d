/*
 * Reveals the current event's special rewards one at a time, each out of an opening chest.
 * OnEnable takes the list, and Play starts Reveal for the reward at curIndex. SkipOne moves the
 * index on and plays again until none is left, while SkipAll goes straight to OnFinish, which runs
 * actionOnComplete if there is one and otherwise closes the popup. Closing empties the reward list
 * and then calls actionCallBack. SpecialChestChangeAnim moves the chest and can be jumped to its
 * open pose.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>Reveals the wheel's special rewards, one by one out of a chest.</summary>
public sealed partial class PopupReceiveSpecialLNY2023 : BasePopupScale<PopupReceiveSpecialLNY2023>
{
    /// <summary>
    /// The reward's time runs from the start of the chest's animation. The chest stays closed for
    /// the first second, so the reward appears half a second into the burst.
    /// </summary>
    private const float SecondsToReward = 1.5f, SecondsBetweenSlots = 0.1f;

    public Label lSkip = null!;
    [SoundName] public string audioChest = "";
    public UIItemAdapter itemAdapter = null!;
    public SpecialChestChangeAnim changeAnim = null!;
    public Grid gridItem = null!;

    /// <summary>
    /// Taken from the event without a copy being made here, so the Clear on closing acts on the
    /// list that was handed over.
    /// </summary>
    private List<RewardInfo> lsRw = [];
    private List<UIItemAdapter> _slots = [];
    private int curIndex;
    private Routine? seq;
    /// <summary>
    /// The first takes the place of closing when the rewards run out; the second follows the
    /// closing.
    /// </summary>
    private Action? actionOnComplete, actionCallBack;

    public bool isDone { get; private set; }

    protected override void OnEnable()
    {
        (lsRw, curIndex, isDone) = (ILunarEvent.Current?.listRewardSpecial ?? [], 0, false);
        if (lsRw.Count == 0) return;
        lSkip.Object.GetInParent<Button>().ShowClaim(lsRw.Count == 1);
        lSkip.Text = lsRw.Count == 1 ? ScriptLocalization.msg_touch_to_claim : ScriptLocalization.lunar_skip_rewards.Replace("%{number}", $"{lsRw.Count}");
        Play();
        InitGridChild();
    }

    public PopupReceiveSpecialLNY2023 SetActionCallBack(Action? action)
    {
        actionCallBack = action;
        return this;
    }

    public void Play()
    {
        // With 3 rewards, the fourth call finds curIndex at 3 and finishes.
        if (curIndex >= lsRw.Count) OnFinish(showsAll: false);
        else seq = Run(Reveal());
    }

    public void InitGridChild()
    {
        DropSlots();
        _slots = gridItem.Cells<UIItemAdapter>(Templates.Get("ItemSlot"), lsRw.Count);
        _slots.Show(lsRw);
        // They stay hidden until ShowAll turns them on one after another.
        foreach (var slot in _slots) slot.Object.Active = false;
    }

    public void SkipOne()
    {
        if (PopupStageManager.isWaiting) return;
        Sound.Play(audioChest);
        // Reveal reads curIndex only after its wait, so a run left going would bring out the next
        // reward too early.
        JumpToEnd();
        curIndex++;
        Play();
    }

    public void SkipAll()
    {
        if (PopupStageManager.isWaiting) return;
        JumpToEnd();
        OnFinish(showsAll: false);
    }

    public void OnFinish(bool showsAll)
    {
        if (showsAll) Run(ShowAll());
        else if (actionOnComplete != null) actionOnComplete();
        else BaseClickBack();
    }

    /// <summary>
    /// Sends the back button through the same clean-up, so the list is emptied and the callback
    /// runs on this way out too.
    /// </summary>
    public override void OnClickBtnBack() => BaseClickBack();

    public void BaseClickBack()
    {
        if (PopupStageManager.isWaiting) return;
        DropSlots();
        lsRw.Clear();
        base.OnClickBtnBack();
        // Comes last, so that what the callback opens does not meet a popup that is still to
        // close.
        actionCallBack?.Invoke();
    }

    private void DropSlots()
    {
        foreach (var slot in _slots)
        {
            slot.Dispose();
            slot.Object.Destroy();
        }

        // InitGridChild and closing both come through here; without this the second would dispose
        // and destroy the same slots again.
        _slots.Clear();
    }

    private void JumpToEnd()
    {
        Stop(seq);
        changeAnim.CompleteAllSpine();
    }

    private IEnumerator Reveal()
    {
        itemAdapter.Object.Active = false;
        yield return null;
        Sound.Play(audioChest);
        changeAnim.PlayAnimOpen();
        yield return Wait.RealSeconds(SecondsToReward);
        itemAdapter.Create(RewardDesk.Display(lsRw.ElementAtOrDefault(curIndex))).Active = true;
    }

    private IEnumerator ShowAll()
    {
        itemAdapter.Object.Active = false;
        // Walks over a copy, because DropSlots may empty the list between two steps, and a list
        // that changes while it is walked throws.
        foreach (var slot in _slots.ToArray())
        {
            slot.Object.Active = true;
            gridItem.Arrange();
            yield return Wait.RealSeconds(SecondsBetweenSlots);
        }

        isDone = true;
    }
}

/// <summary>The chest that holds a special reward: it waits, bursts open, and stays so.</summary>
public sealed partial class SpecialChestChangeAnim : Behaviour
{
    private const float SecondsClosed = 1;

    private Routine? tweener;

    private Rig Figure => Object.Need<Rig>();

    public void PlayAnimOpen()
    {
        // A chest still opening for the previous reward is stopped first, or two routines would
        // set the figure's animation against each other.
        Stop(tweener);
        tweener = Run(Open());
    }

    public void CompleteAllSpine()
    {
        Stop(tweener);
        Figure.Play("idle-open", loops: true);
    }

    private IEnumerator Open()
    {
        Figure.Play("idle", mix: 0);
        yield return Wait.RealSeconds(SecondsClosed);
        yield return Figure.Play("open");
        Figure.Play("idle-open", loops: true);
    }
}
