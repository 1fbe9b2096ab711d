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
        if (!squadUI.NeedToEquipAircraft() && !isClickButton && !PopupStageManager.isWaiting
            && NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action)) loadLevel?.Invoke(this);
    }
}
