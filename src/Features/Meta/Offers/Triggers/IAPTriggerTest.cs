namespace Quorvel.Game.Meta;

/// <summary>For developers, beside <see cref="ButtonTest"/>: tells the triggers that a ship was unlocked.</summary>
public sealed class IAPTriggerTest : Behaviour
{
    public AircraftTypeEnum ac = AircraftTypeEnum.BataFD;

    public void TriggerUnlockAC() =>
        IAPTriggerEventSystem.Instance.Dispatch(IAPTriggerEvent.unlock_ac_success, ((int)ac, (int)AircraftSheetSource.Get((int)ac).begin_rank));
}
