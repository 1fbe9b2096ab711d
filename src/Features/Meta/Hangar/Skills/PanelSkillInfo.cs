/*
 * Shows the sheet that explains one skill. The caller sets icon and title, then ShowInfo fills the
 * rows, measures them and starts Unroll, which flies the end line in from the left and then down.
 * The sheet has no animation of its own: its height is taken from the line's place in each late
 * update. Texts stay hidden until the line has arrived.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>One level of a skill. Level 0 has no heading, and a star of 0 says that it is open.</summary>
public readonly record struct SkillRow(int Level, int UnlockStar, string Text)
{
    /// <summary>The level of a row without heading and background.</summary>
    public const int Footnote = -1;
}

/// <summary>Tells about one skill: a line flies in and unrolls the sheet.</summary>
public sealed class PanelSkillInfo : Behaviour
{
    private const float RoomBelowRows = 20;

    private static readonly Vector2 LineStart = new(-700, 400);

    public Picture sIconBG = null!, sIcon = null!;
    public Label lName = null!, lType = null!;
    public ElementSkillInfo[] skillInfos = [];
    public Table table = null!;
    public SceneObject endLine = null!;

    /// <summary>Hangs from its top edge, down to the line.</summary>
    public Picture Sheet = null!;

    public float timeTween = 0.1f;

    /// <summary>
    /// Closing halfway stops the tweens and puts the line back, so the next opening starts from the
    /// same place.
    /// </summary>
    protected override void OnDisable()
    {
        Tweens.KillAll(this);
        endLine.LocalPosition = LineStart;
    }

    /// <summary>
    /// The height runs from the sheet's top to the line, plus a margin. With the sheet at 300 and
    /// the line at -120 it is 300 + 120 + 20 = 440.
    /// </summary>
    protected override void OnLateUpdate() => Sheet.Size = Sheet.Size with { Y = Sheet.Object.LocalPosition.Y - endLine.LocalPosition.Y + RoomBelowRows };

    public void SetIcon(string frame, string icon) => (sIconBG.Sprite, sIcon.Sprite) = (frame, icon);

    public void SetTitle(string name, string type) => (lName.Text, lType.Text) = (name, type);

    public void ShowInfo(IReadOnlyList<SkillRow> rows)
    {
        // Hiding the panel first lets OnDisable end an unroll that is still running for the skill
        // shown before.
        ClosePanel();
        for (var i = 0; i < skillInfos.Length; i++)
        {
            // Spare cells are hidden; rows beyond the number of cells are dropped.
            skillInfos[i].Object.Active = i < rows.Count;
            if (i < rows.Count) skillInfos[i].SetInfo(rows[i].Level, rows[i].UnlockStar, rows[i].Text);
        }

        Object.Active = true;
        // Must come before the height is read in the next line, and before Unroll hides the table.
        // A table at 100 that is 200 high sends the line to 100 - 200 - 20 = -120.
        table.Arrange();
        Run(Unroll(table.Object.LocalPosition.Y - table.Size.Y - RoomBelowRows));
    }

    public void ClosePanel() => Object.Active = false;

    private IEnumerator Unroll(float bottom)
    {
        ShowTexts(false);
        endLine.LocalPosition = LineStart;
        yield return endLine.MoveLocalTo(LineStart with { X = 0 }, timeTween).Real().For(this);
        yield return endLine.MoveLocalTo(new Vector2(0, bottom), timeTween).Real().For(this);
        ShowTexts(true);
    }

    private void ShowTexts(bool isOn) => lName.Object.Active = lType.Object.Active = sIconBG.Object.Active = table.Object.Active = isOn;
}

/// <summary>One row of a skill's sheet.</summary>
public sealed class ElementSkillInfo : Behaviour
{
    public static readonly Colour DisableColor = new(1, 1, 1, 0.6f);

    public Label lLevel = null!, lUnlock = null!, lDes = null!;
    public Picture sBG = null!;

    public void SetInfo(int level, int unlockStar, string text)
    {
        SetLevel(level);
        SetStarUnlock(unlockStar);
        SetDescription(text);
    }

    /// <summary>
    /// Level 1 and up show heading and background, 0 the background alone, and Footnote neither.
    /// </summary>
    public void SetLevel(int level) =>
        (lLevel.Object.Active, sBG.Object.Active, lLevel.Text) = (level > 0, level != SkillRow.Footnote, $"{ScriptLocalization.level_upgrade} {level}");

    /// <summary>
    /// A star above 0 means still locked: the star is named, the text turns pale and the background
    /// changes. 0 undoes all three, as rows are reused.
    /// </summary>
    public void SetStarUnlock(int star)
    {
        (lUnlock.Object.Active, lUnlock.Text) = (star > 0, $"{ScriptLocalization.unlock.Caption()}{star}");
        (lDes.Tint, sBG.Sprite) = star > 0 ? (DisableColor, "UI5_Hanga_Skill_Tooltip_BG_b") : (Colour.White, "UI5_Hanga_Skill_Tooltip_BG_a");
    }

    public void SetDescription(string text) => lDes.Text = text;
}
