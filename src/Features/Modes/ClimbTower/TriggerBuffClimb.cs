namespace Quorvel.Game.Modes;

/// <summary>Moments of a climb at which an effect may step in.</summary>
public enum WhereTriggerBuff { ShopRoomRollFree = 0, NotReceiveToken = 1, DoubleToken = 2, DoubleTokenNextLevel = 3 }

/// <summary>Whoever announces such a moment.</summary>
public interface ITriggerBuff;

/// <summary>An effect that does something to whoever announces its moment.</summary>
public interface ITriggerElement<in T>
{
    void ActionElement(T target);

    /// <summary>False gives the effect up: it can be found again.</summary>
    void SetEffectsClient(bool isReceive);
}

/// <summary>What the received effects do, one action a moment.</summary>
public sealed class TriggerBuffClimb
{
    public readonly Dictionary<string, Action<ITriggerBuff>?> DictionaryTriggerBuffClimb = [];

    public void AddTrigger(string key, Action<ITriggerBuff> action) => DictionaryTriggerBuffClimb[key] = action;

    public void RemoveTrigger(string key) => DictionaryTriggerBuffClimb[key] = null;

    public Action<ITriggerBuff>? GetTrigger(string key) => DictionaryTriggerBuffClimb.GetValueOrDefault(key);
}
