using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>One place for something that is about to be used up.</summary>
public sealed class MaterialItemSlot : Behaviour
{
    private const float Scale = 0.75f;

    public Particles upgradeFX = null!;

    public ItemHolder? ItemHolder { get; private set; }

    public bool IsEmpty => ItemHolder == null;

    /// <summary>Shows it in a cell of its own; a touch takes it out again.</summary>
    public void Attach(IItemData data, SceneObject template, Action onTouch)
    {
        ItemHolder = new ItemHolder(data, template, Object);
        ItemHolder.SetScale(Scale, Scale);
        ItemHolder.SetOnTouch(_ =>
        {
            if (PopupStageManager.isWaiting) return;
            Detach();
            onTouch();
        });
    }

    /// <summary>Only remembers a cell that was moved here; none forgets it.</summary>
    public void Attach(ItemHolder? holder) => ItemHolder = holder;

    public void Detach()
    {
        ItemHolder?.Dispose();
        ItemHolder = null;
    }

    public void ShowEffect() => upgradeFX.Play();
}

/// <summary>A row of material slots, and the show in which they are used up.</summary>
public sealed class MaterialItemSlotAdapter : Behaviour
{
    private const float SecondsASlot = 0.25f;

    public MaterialItemSlot[] slots = [];
    public Particles fxLowerEngine = null!;

    /// <summary>On what has become better; some shows have none.</summary>
    public Particles? fxHigherEngine;

    public List<ItemHolder> ListItem => [.. slots.Select(slot => slot.ItemHolder).OfType<ItemHolder>()];

    public int TotalSlot => slots.Length;

    public int NumberOfNotEmptySlots => slots.Count(slot => !slot.IsEmpty);

    public MaterialItemSlot? GetEmptySlot() => Array.Find(slots, slot => slot.IsEmpty);

    public List<T> ListData<T>() where T : IItemData => [.. ListItem.Select(holder => holder.Data).OfType<T>()];

    public void RemoveAllSlot() => Array.ForEach(slots, slot => slot.Detach());

    public void DoRemoveEffect(bool isSuccess, Action? onCompleted, float delay) => Chain.Start().Play(Remove(isSuccess, onCompleted, delay, 1));

    public void DoRemoveEffectNotDelay(bool isSuccess, Action? onCompleted) => Chain.Start().Play(Remove(isSuccess, onCompleted, 0.5f, 0.25f));

    private IEnumerator Remove(bool isSuccess, Action? onCompleted, float secondsBefore, float secondsAfter)
    {
        using (PopupStageManager.Lock())
        {
            foreach (var slot in Enumerable.Reverse(slots).Where(slot => !slot.IsEmpty))
            {
                slot.ShowEffect();
                slot.Detach();
                Sound.Play("CardFlip");
                yield return Wait.RealSeconds(SecondsASlot);
            }

            yield return Wait.RealSeconds(secondsBefore);
            fxLowerEngine.Play();
            if (isSuccess) fxHigherEngine?.Play();
            Sound.Play(isSuccess ? "LevelUp" : "TooWeak");
            yield return Wait.RealSeconds(secondsAfter);
        }
        onCompleted?.Invoke();
    }
}
