namespace Quorvel.Game.Core;

/// <summary>Chains of steps that outlive popups: the usual ones end at a scene change, the unstoppable ones don't.</summary>
public static partial class CoroutineChain
{
    public static Chain Start() => Chain.Start();

    public static Chain StartUnstoppable() => Chain.StartLasting();

    public static void StopAll() => Chain.StopAll();
}
