/*
 * Builds two scenes for the gallery, and the probe that a button of the first one can reach.
 * DevToolsExhibit opens a room, spawns the tools and turns their methods into buttons, so that a
 * tap runs the method directly. "Keyed call" goes through EventManage instead: a KeyedCallProbe in
 * the scene hears it by the same key, tells the code it got and runs its Answers.
 * DamageMeterExhibit stands apart: it begins a battle and ties a target to a readout.
 */
namespace Quorvel.Game.Core;

/// <summary>"gallery DevTools": a button for each of the developers' tools. They change the save that is open; --log shows what they say.</summary>
public sealed class DevToolsExhibit : IExhibit
{
    public void Show()
    {
        var room = PopupRoom.Open();
        Templates.Spawn("DevToolsStage");
        Templates.Spawn("FloatPromo", QuorvelSDK.CrossPromotion.PromoCanvasCreator.Initiate()).LocalPosition = new Vector2(-360, 540);
        var board = Templates.Spawn("DevToolsBoard", room.Object);
        var (tools, promo, buttons) = (board.Need<EditorToolsPrefab>(), board.Need<PromoTest>(), board.Find("buttons")!);
        // These buttons take their captions from the methods' names, so renaming a method renames
        // its button. The receivers are looked up here, while the board is built, so PlayEditor
        // must be in the scene by now.
        foreach (var action in (Action[])[tools.AddAircraftCards, tools.AddWingmanCards, tools.AddWingCards, tools.AddEngine, tools.ModifyEngine,
            tools.AddStarBluePrint,
                     tools.AddRarityBluePrint, board.Need<WexoTest>().GetDataReward, board.Need<TestCheck>().GenObject, Scenes.Find<PlayEditor>()!.PlayNext,
                     promo.ShowFixed, promo.HideFixed, promo.ShowFloat, promo.HideFloat])
            Add(buttons, action.Method.Name, action);
        Add(buttons, "Keyed call", () => EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, CachePvp.Code));
        Add(buttons, "Badge", ShowBadge);
        // GetPopup runs now and the taps reuse that popup, whereas Example below is made anew at
        // each tap.
        Add(buttons, nameof(ButtonTest), room.GetPopup<ButtonTest>()!.ShowPopup);
        Add(buttons, nameof(Example), () => new Example().Start());
        Add(buttons, "Profiler stats", () => Log.Info(GetAvailableProfilerStats.EnumerateProfilerStats()));
        Add(buttons, "Dev devices", () => Log.Info(string.Join(", ", VondraGeneralExtension.GetDevDevices().ListLabel())));
        board.GetInChildren<UnlockByLevel>()!.At(Gates.Wheel);
    }

    /// <summary>It swells in, and a tap sends it back.</summary>
    private static void ShowBadge()
    {
        UIUtils.LoadUIPrefab<TweenScale>(out var swell, "Gallery/DevBadge");
        var button = swell.Object.GetInChildren<Button>()!;
        UIUtils.RegisterButtonListener(button, Leave);
        UIUtils.StartTween<TweenScale>(swell.Object);

        // Unregistering comes first, so a second tap can't start the way back again. The finish
        // listener is added only now: had it been there from the start, the end of the swelling in
        // would have destroyed the badge.
        void Leave()
        {
            UIUtils.UnRegisterButtonListener(button, Leave);
            UIUtils.RegisterTweenFinishListener(swell, swell.Object.Destroy);
            UIUtils.RevertTween<TweenScale>(swell.Object);
        }
    }

    /// <summary>
    /// Expects a Label within the DevButton template and a Button on its root.
    /// </summary>
    private static void Add(SceneObject buttons, string name, Action action)
    {
        var button = Templates.Spawn("DevButton", buttons);
        button.GetInChildren<Label>()!.Text = name;
        button.Need<Button>().Clicked.Add(action);
    }
}

/// <summary>Hears a keyed call and answers it with calls by name.</summary>
public sealed class KeyedCallProbe : EventBehaviour
{
    public UIEventDelegate.ReorderableEventList Answers = new();

    /// <summary>Lights a copy from the scene's fixed pools.</summary>
    public void Spark(float seconds)
    {
        // The spark belongs to the pool, so it is switched off after the delay and not destroyed.
        var spark = ObjectPoolManager_Morvane.instance!.GetUsableSparkParticle();
        (spark.Active, spark.Position) = (true, new Vector2(Rng.Looks.Range(-3f, 3f), 7));
        Delay(seconds, () => spark.Active = false);
    }

    /// <summary>
    /// The key must be the one the sender gives to Execute, and the parameter takes the value sent
    /// with it, as CachePvp.Code from "Keyed call".
    /// </summary>
    [Event(EventAttribute.Key.OnSelectConversation)]
    private void Hear(string playerCode)
    {
        Notifier.Tell($"Heard: {playerCode}", clickSuccess: true);
        UIEventDelegate.Execute(Answers.List);
    }
}

/// <summary>"gallery DamageMeter": the first ship fires at a target that counts.</summary>
public sealed class DamageMeterExhibit : IExhibit
{
    public void Show()
    {
        BattleState.Begin();
        Templates.Spawn("Sky");
        Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign.InitPlayer([new SquadData { AircraftType = 1 }], 0);
        // The left side is evaluated first, so the target is spawned before its readout and stands
        // for a moment without the one given here.
        Templates.Spawn("DamageTarget").Need<LogDamageTest>().Readout = Templates.Spawn("DamageReadout", Canvas.Create().Object).Need<Label>();
    }
}
