namespace Quorvel.Game.Events;

/// <summary>Names the fowl and the difficulty, and shows what it may leave.</summary>
public sealed class PopupSelectLvEvent_Thanksgiving2023 : PopupSelectLvEvent
{
    public UIItemAdapter bReward = null!, bReward2 = null!;

    public override void SetUpLevel()
    {
        (lLevel.Text, lRule.Text) = (LevelTexts.NameOf(GameContext.difficultModeEnum), ScriptLocalization.feast_rule);
        bReward.Create(new RewardInfo(ItemTypeEnum.Chicken, 1));
        bReward2.Create(new EggReward { indexLevel = (int)GameContext.difficultModeEnum, amount = 1 });
    }
}
