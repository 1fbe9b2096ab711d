/*
 * Prepares the common ground for tests of chest and wheel screens: a seeded generator, a popup
 * room, a fake server with a validated player, and a purse of 500,000 coins and 5,000 gems.
 * Derived tests open screens with Show and leave them with Close, and both let half a second of
 * game time pass.
 */
using Simple;

namespace Quorvel.Game.Tests.Meta;

/// <summary>A rich player at level 24, online, on a screen for popups.</summary>
public abstract class ChestRoomTest : GameTest
{
    protected ChestRoomTest()
    {
        Rng.Play.Seed(3);
        Room = PopupRoom.Open();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 24);
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        Server = FakeServer.Start();
        Server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        CacheGame.SetTotalCoin(500_000, default, default);
        CacheGame.SetTotalGem(5000, default, default);
        Center.Instance.Remove<Quest>();
        // Quest was removed just before, so this handler hangs on a fresh one, and Missions sums
        // the counts by key.
        Center.Instance.GetOrCreate<Quest>()!.Counted += (key, count) => Missions[key] = Missions.GetValueOrDefault(key) + count;
    }

    protected PopupRoom Room { get; }

    protected FakeServer Server { get; }

    protected Dictionary<string, int> Missions { get; } = [];

    public override void Dispose()
    {
        // These flags are static and would carry a free chest into the next test.
        PopupLuckyBox.hasFreeGoldChest = PopupLuckyBox2024.hasFreeGoldChest = false;
        Center.Instance.Remove<Quest>();
        WallClock.Set(null);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T Show<T>() where T : BasePopup<T>
    {
        var popup = Room.GetPopup<T>()!.ShowPopup2();
        World.Run(0.5);
        return popup;
    }

    protected static void Close(PopupBase popup)
    {
        popup.OnClickBtnBack();
        World.Run(0.5);
    }
}
