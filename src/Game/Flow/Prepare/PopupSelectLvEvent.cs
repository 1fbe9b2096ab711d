namespace Quorvel.Game.Flow;

/// <summary>An event's page before a fight. The event says what PLAY does before it opens the preparation.</summary>
public class PopupSelectLvEvent : Behaviour
{
    public SquadUI squadUI = null!;
    public SceneObject btnStart = null!;
    public Label lEventName = null!, lLevel = null!, lRule = null!, lNumGift = null!;
    public Picture sIconRescue = null!;

    public static Action<PopupSelectLvEvent>? loadLevel { get; set; }

    /// <summary>The event sets it once its level is on the way.</summary>
    public bool isClickButton { get; set; }

    protected override void OnEnable()
    {
        isClickButton = false;
        var rules = ModeRules.Make();
        (lEventName.Text, sIconRescue.Sprite) = (rules.Title, rules.Mascot);
        squadUI.SetEventUI(_ => btnStart.Active = squadUI.TellIfShipIsMissing());
        SetUpLevel();
    }

    /// <summary>Writes what is particular to the chosen level.</summary>
    public virtual void SetUpLevel() { }

    public virtual void Button_Play()
    {
        if (!squadUI.NeedToEquipAircraft() && !isClickButton && !PopupStageManager.isWaiting && NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action)) loadLevel?.Invoke(this);
    }
}

/// <summary>Names who is to be rescued.</summary>
public sealed class PopupSelectLvEvent_Christmas : PopupSelectLvEvent
{
    public override void SetUpLevel() => lRule.Text = LocalizationManager.GetTranslation(ChristmasRules.Rescued.Term);
}

/// <summary>Names the level and how many gifts it may bring.</summary>
public sealed class PopupSelectLvEvent_Lunar : PopupSelectLvEvent
{
    private const int Levels = 5;

    public override void SetUpLevel()
    {
        var level = Math.Clamp(IEventLevels.Of(TypeEvent.Lunar)?.levelPlay ?? 1, 1, Levels);
        (lLevel.Text, lNumGift.Text) = ($"{ScriptLocalization.level} {level}", level == 1 ? "1" : $"{level - 1}-{level}");
        lRule.Text = ScriptLocalization.msg_level_event_rules_3.Replace("%{event_item}", ScriptLocalization.name_item_broom);
        isClickButton = false;
    }
}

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

/// <summary>Summer's page; the event writes its labels.</summary>
public sealed class PopupSelectLvEvent_Summer : PopupSelectLvEvent;

/// <summary>Halloween's page; the event writes its labels.</summary>
public sealed class PopupSelectLvEvent_HLW : PopupSelectLvEvent
{
    /// <summary>A tap on the picture tells what the brooms are for.</summary>
    public void ShowReward()
    {
        if (Presses.MayAct()) UIItemReward.ShowInfo(new RewardInfo(ItemTypeEnum.ItemBroom, 1));
    }
}
