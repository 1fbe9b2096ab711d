using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The first minutes of a new player, flown by the pilot: "gallery FirstFlight --strip a.png --seconds 120".</summary>
public sealed class FirstFlightExhibit : IExhibit
{
    public void Show()
    {
        new GameStart().Open();
        var pilot = new SceneObject("pilot");
        pilot.KeepAcrossScenes();
        pilot.Add<Pilot>();
        pilot.Add<HandsOff>();
    }

    /// <summary>The pilot only flies: menus are left to whoever watches.</summary>
    private sealed class HandsOff : Behaviour
    {
        protected override void OnLateUpdate() =>
            Object.Get<Pilot>()!.Enabled = LoadingSceneManager.isActiveScene("BaseLevel") && !BattleState.GameFinished && Time.Delta > 0;
    }
}

/// <summary>A new player from the first shot to level 10, in a window: the pilot flies, and a finger does what the screens ask.</summary>
public sealed class FirstTenExhibit : IExhibit
{
    private const int LastLevel = 10, TriesBeforeBack = 4;

    private static bool IsThere =>
        HomeWays.BestLevel >= LastLevel && LoadingSceneManager.isHomeActive && !LoadingSceneManager.IsCovering && !TutorialManager.HoldsInput;

    public void Show()
    {
        new FirstFlightExhibit().Show();
        Chain.StartLasting().Play(PlayOn());
    }

    private static IEnumerator PlayOn()
    {
        string[] waysOn = [nameof(PopupGameComplete.ButtonNextLevel), nameof(PopupSelectLvCampaign.Button_Play), nameof(PopupHome.OnClickBtnPlay)];
        for (var tries = 0; !IsThere; tries++)
        {
            yield return Wait.RealSeconds(1);
            if (IsThere || PlayerHand.IsKeptWaiting || Glance.IsInFight
                || new Glance().Controls.FindAll(control => control.Place != null) is not { Count: > 0 } controls) continue;

            if (LoadingSceneManager.isHomeActive && !TutorialManager.HoldsInput) SpendGold();
            var wanted = controls.Find(control => waysOn.Any(control.Calls)) ?? controls.Find(control => control.Widget is CloseButton);
            if (wanted == null && !TutorialManager.HoldsInput && tries % TriesBeforeBack == 0)
            {
                // A golden button may as well be a price that he can't pay.
                Input.FeedKey(GameKey.Back, true);
                yield return Wait.RealSeconds(0.1f);
                Input.FeedKey(GameKey.Back, false);
                continue;
            }

            wanted ??= controls.Find(control => control.Widget is Button { Sprite: "button_gold" })
                ?? (TutorialManager.HoldsInput ? controls[^1] : controls[tries % controls.Count]);
            yield return Tap(wanted.Place!.Value * View.CanvasPerUnit);
        }

        World.Quit();
    }

    private static void SpendGold()
    {
        while (HangarUpgrade.Upgrade(HangarShelf.Ships, (int)AircraftTypeEnum.BataFD) == HangarUpgrade.Answer.Done) { }
    }

    private static IEnumerator Tap(Vector2 place)
    {
        const int finger = 7;
        Input.FeedTouch(finger, true, place);
        yield return Wait.RealSeconds(0.1f);
        Input.FeedTouch(finger, false, place);
    }
}

/// <summary>Asks the host of QUORVEL_CONTENT for newer waves, then opens the duels' level: an empty sky where the game has none.</summary>
public sealed class StartDownloadExhibit : IExhibit
{
    public void Show()
    {
        HomeExhibits.PlayUpTo(Gates.Arena.Level);
        if (!HomeWays.Has(StartDownload.Level)) _ = Templates.Read(StartDownload.Level, "<Object/>");
        _ = Scenes.Load("LoadPvpWaves");
    }
}
