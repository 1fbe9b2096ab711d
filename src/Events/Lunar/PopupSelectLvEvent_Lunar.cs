namespace Quorvel.Game.Events;

/// <summary>Names the level and how many gifts it may bring.</summary>
public sealed class PopupSelectLvEvent_Lunar : PopupSelectLvEvent
{
    private const int Levels = 5;

    public override void SetUpLevel()
    {
        var level = Math.Clamp(SubEventLunar.LevelToFly, 1, Levels);
        (lLevel.Text, lNumGift.Text) = ($"{ScriptLocalization.level} {level}", level == 1 ? "1" : $"{level - 1}-{level}");
        lRule.Text = ScriptLocalization.msg_level_event_rules_3.Replace("%{event_item}", ScriptLocalization.name_item_lunar_ticket);
        isClickButton = false;
    }
}
