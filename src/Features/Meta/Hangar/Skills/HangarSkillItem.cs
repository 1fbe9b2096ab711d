namespace Quorvel.Game.Meta;

/// <summary>One skill in the hangar's row; a tap asks the screen to tell about it.</summary>
public abstract class HangarSkillItem : Behaviour
{
    public static readonly News<HangarSkillItem> Clicked = new(MessageID.ON_CLICK_SKILL_INFO);

    /// <summary>So many stars later a passive skill gets its second level.</summary>
    internal const int StarsALevel = 6;

    public Picture sIcon = null!, sBG = null!;
    public SceneObject goLock = null!;
    public int unlockStar;
    public TypeSkillItem typeSkillItem;

    public enum TypeSkillItem { ActiveSkill = 0, PassiveSkill = 1, AutoSkill = 2 }

    /// <summary>The skill's number.</summary>
    public int index { get; private set; }

    public void SetBG(string sprite) => sBG.Sprite = sprite;

    public void SetIcon(int skill) => (index, sIcon.Sprite) = (skill, $"Skill_{skill}");

    public virtual void Lock() => goLock.Active = true;

    public virtual void Unlock() => goLock.Active = false;

    public void SetLocked(bool isLocked)
    {
        if (isLocked) Lock();
        else Unlock();
    }

    public void OnClick() => Messages.Send(Clicked, this, this);

    /// <summary>The function turns an item's type and a star into the text of that star's skill.</summary>
    public void ShowInfo(PanelSkillInfo panel, HangarItem item, Func<int, int, string> describe)
    {
        panel.SetIcon(sBG.Sprite, sIcon.Sprite);
        panel.SetTitle(HangarValue.SkillNames(index), typeSkillItem switch
        {
            TypeSkillItem.ActiveSkill => ScriptLocalization.ActiveSkill,
            TypeSkillItem.PassiveSkill => ScriptLocalization.title_passive_summary,
            _ => ScriptLocalization.auto_skill,
        });
        panel.ShowInfo([.. RowsOf(item, describe)]);
    }

    protected abstract IEnumerable<SkillRow> RowsOf(HangarItem item, Func<int, int, string> describe);

    protected static string BadgeOf(int level) => $"Skill_Level_{Math.Min(level, 2)}";
}

/// <summary>The skill that an item has from the start.</summary>
public sealed class ActiveSkillItem : HangarSkillItem
{
    protected override IEnumerable<SkillRow> RowsOf(HangarItem item, Func<int, int, string> describe) => [new(0, 0, describe(item.EnumType, unlockStar))];
}

/// <summary>A skill that comes with one star and grows with a later one.</summary>
public sealed class PassiveSkillItem : HangarSkillItem
{
    public Picture sLevel = null!;

    public void SetLevel(int level) => sLevel.Sprite = BadgeOf(level);

    public void SetBackground(int frame) => SetBG($"Skill_Passive_Frame_{frame}");

    public override void Lock() => (goLock.Active, sLevel.Object.Active) = (true, false);

    public override void Unlock() => (goLock.Active, sLevel.Object.Active) = (false, true);

    protected override IEnumerable<SkillRow> RowsOf(HangarItem item, Func<int, int, string> describe) =>
        new[] { unlockStar, unlockStar + StarsALevel }.Select((star, before) =>
            new SkillRow(before + 1, item.StarNumber < star ? star : 0, describe(item.EnumType, star)));
}

/// <summary>What a ship fires by itself, and what its stars give to the ship that is merged from it.</summary>
public sealed class AutoSkillItem : HangarSkillItem
{
    public Picture sAuto = null!, sLevel = null!;

    public void SetLevel(int level)
    {
        sLevel.Object.Active = level > 0;
        if (level > 0) sLevel.Sprite = BadgeOf(level);
    }

    public void SetBackground(int frame) => SetBG($"Skill_Passive_Auto_Frame_{frame}");

    public override void Lock() => (goLock.Active, sAuto.Tint) = (true, new Colour(0.6f, 0.6f, 0.6f));

    public override void Unlock() => (goLock.Active, sAuto.Tint) = (false, Colour.White);

    protected override IEnumerable<SkillRow> RowsOf(HangarItem item, Func<int, int, string> describe)
    {
        var (type, rank) = (item.EnumType, item.StarNumber.ToRank());
        yield return new(1, 0, SkillInfoDescription.GetAircraftAutoSkill(type));
        yield return new(SkillRow.Footnote, 0,
            ScriptLocalization.msg_auto_activated.Replace("%{time}", $"{AircraftSheetSource.Get(type).charge_time_auto_skill:0.00}"));
        if (TierLab.GetParent(HangarShelf.Ships, type) is not { } merged) yield break;
        var bonus = ScriptLocalization.msg_bonus_damage.Replace("%{number}", $"{TierLab.BonusPercentOf(rank < Rank.X ? Rank.X : rank)}");
        yield return new(2, rank < Rank.X ? Rank.X.ToStar() : 0, bonus.Replace("%{aircraft}", HangarValue.AircraftNames(merged)));
    }
}
