/*
 * Spawns the template called after the exhibit, such as "ShelvesShow", once the state for it is
 * set up. ExhibitCalls holds what buttons can call: an effect to play or toggle, a tooltip and a
 * waiting popup. The two classes don't call each other.
 */
namespace Quorvel.Game.Ui;

/// <summary>The small behaviours at work: "gallery Entrances --strip", "Visuals", "Controls", "Shelves", "Notch".</summary>
public sealed class MotionExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (name is not ("Entrances" or "Visuals" or "Controls" or "Shelves" or "Notch")) return false;
        // Set before the room opens, so that its canvas is made with the notch in place.
        if (name == "Notch") ScreenShape.Use(ScreenShape.Window with { SafeTop = 1830 });
        if (name == "Controls")
        {
            SecondTicker.Start();
            TimeServer.CountTimeRemainDay();
            Simple.Center.Instance.GetOrCreate<ScheduleManager>()!.Add($"WrapperLogInSale_{default(define.login_event_type)}_end_in", 200_000,
                left => left < 1);
            ButtonTextRunning.Instance.SetData(ScriptLocalization.msg_starter_pack, isRunning: false, startX: 0, timePassed: 0, url: "");
        }
        Templates.Spawn(name + "Show", PopupRoom.Open().Object);
        return true;
    }
}

/// <summary>What the exhibits' buttons call.</summary>
public sealed class ExhibitCalls : Behaviour, ITweenNode
{
    public ITweenEffect? Effect;

    /// <summary>
    /// With no effect set it gives a new sequence instead of null, so a caller has something to
    /// play.
    /// </summary>
    public TweenSequence IE() => Effect?.Get() ?? Tweens.Sequence();

    public void Toggle()
    {
        // The search takes in inactive objects, as a faded-out effect may be one. Every stage but
        // Out leads to FadeOut.
        var effect = Object.GetInChildren<BaseEffect>(alsoInactive: true)!;
        this.StartChain().Play(effect.effectStage == EffectStage.Out ? effect.FadeIn : effect.FadeOut);
    }

    public void Tip() => PanelTooltipInfo.Instance?.ShowInfo(ScriptLocalization.engine_info);

    public void Ask() => Popup_Waiting.Instance?.Enable(1);
}
