namespace Quorvel.Game.Meta;

/// <summary>Whoever has opened or evolved something of the first tier may be offered more for it.</summary>
public sealed class HangarTriggers : HangarWatcher
{
    public override void OnUnlocked(HangarType kind, int type, int rank) =>
        IAPTriggerEventSystem.Instance.TellHangar(IAPTriggerEvent.unlock_ac_success, kind, type, rank);

    public override void OnEvolved(HangarType kind, int type, int rank) =>
        IAPTriggerEventSystem.Instance.TellHangar(IAPTriggerEvent.evolve_ac_success, kind, type, rank);
}
