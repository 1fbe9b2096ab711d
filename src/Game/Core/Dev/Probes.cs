using System.Collections;
using Simple;
using Promotions = QuorvelSDK.CrossPromotion.QSDK.CrossPromotion;

namespace Quorvel.Game.Core;

/// <summary>For developers: one step of the mission to log in daily.</summary>
public sealed class WexoTest : Behaviour
{
    public void GetDataReward() => Center.Instance.GetOrCreate<Quest>()!.Add("daily_login", 1, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame, "");
}

/// <summary>For developers: starts the promotion of other games, and shows and hides its two forms.</summary>
public sealed class PromoTest : Behaviour
{
    public void ShowFixed() => Promotions.ShowFixedPromo();

    public void ShowFloat() => Promotions.ShowFloatPromo();

    public void HideFixed() => Promotions.HideFixedPromo();

    public void HideFloat() => Promotions.HideFloatPromo();

    protected override void OnWake() => Promotions.InitCrossPromotion();
}

/// <summary>For developers: makes a template when it starts, and a copy of that for each A that is typed.</summary>
public sealed class Spawn : Behaviour
{
    [TemplateName] public string Template = "";

    private SceneObject? _loaded;

    protected override void OnStart() => _loaded = Templates.Spawn(Template);

    protected override void OnUpdate()
    {
        if (Input.Typed.Contains('a', StringComparison.OrdinalIgnoreCase)) _loaded.OrNull()?.Copy(localPosition: Input.Pointer / View.CanvasPerUnit);
    }

    protected override void OnDestroy() => _loaded.OrNull()?.Destroy();
}

/// <summary>For developers: follows the pointer.</summary>
public sealed class NewBehaviourScript : Behaviour
{
    protected override void OnUpdate() => Object.Position = Input.Pointer / View.CanvasPerUnit;
}

/// <summary>For developers: shows how often a chance of one in a hundred comes in a thousand draws.</summary>
public sealed class TestCheck : Behaviour
{
    public void GenObject()
    {
        for (var i = 0; i < 1000; i++)
            if (Rng.Play.Range(0f, 100f) is < 1 and var number) Log.Error($"{number} ========== 1");
    }
}

/// <summary>For developers: an empty place for trials with languages.</summary>
public sealed class TestChangeLanguage : Behaviour;

/// <summary>For developers: an empty place for trials with currencies.</summary>
public sealed class CheatTestResouce : Behaviour;

/// <summary>For developers: what a chain can do, told in the log.</summary>
public sealed class Example
{
    public int count { get; private set; }

    public Chain Start() => CoroutineChain.Start()
        .Play(Test1())
        .Call(() => Log.Info("Middle of chaining"))
        .Wait(1)
        .Sequence(Test1(), Test2(), WaitSec(4))
        .Call(() => Log.Info("Sequential End"))
        .Parallel(Test1(), Test2(), WaitSec(3))
        .Call(() => Log.Info("Parallel End!"));

    private IEnumerator Test1() => After(1, nameof(Test1));

    private IEnumerator Test2() => After(1, nameof(Test2));

    private IEnumerator WaitSec(float seconds) => After(seconds, nameof(WaitSec));

    private IEnumerator After(float seconds, string name)
    {
        yield return Wait.Seconds(seconds);
        Log.Info($"{name} Complete! count:{count++}");
    }
}
