/*
 * Times how long the hangar takes to open on each of four tabs, without a window. Run furnishes a
 * player's belongings, sets up the home room and draws one picture, so that this work stays out of
 * the figures. Measure then calls Open nine times for a tab, with the same popup and draw list,
 * and Open closes the popup again before the next round.
 */
using System.Diagnostics;
using Quorvel.Game.Data;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Bench;

/// <summary>The hangar of a player who owns everything and has no free place for an engine: from the tap to its first picture.</summary>
public static class HangarBench
{
    private const int Rounds = 9;

    public static void Run()
    {
        Log.On = false;
        World.Reset();
        Scenes.Open("Bench");
        OwnEverything();
        // As at home before anybody can tap: a popup has come in, the squads are drawn, the hangar is made.
        var room = PopupRoom.Open();
        Templates.Spawn("HomeSquadPanel", room.Object.Parent);
        var hangar = room.GetPopup<PopupSquad>()!;
        hangar.WarmUp();
        room.GetPopup<PopupNotice>()!.ShowPopup2().SetContent("", "Home");
        var picture = new DrawList();
        World.Run(0.5);
        picture.Build();

        Console.WriteLine("              first  median   (ms)");
        Measure("ships", () => hangar.SetAircraftLogic());
        Measure("drones", () => hangar.SetDroneLogic(DroneType.Left));
        Measure("wings", () => hangar.SetWingLogic());
        Measure("100 engines", () => hangar.SetEngineLogic(EngineTypeEnum.MainGunDamage));

        void Measure(string tab, Action choose)
        {
            var times = Enumerable.Range(0, Rounds).Select(_ => Open(hangar, choose, picture)).ToArray();
            // Order gives a new sequence and leaves the array as it was, so times[0] is still the
            // first opening; the median is the fifth of nine.
            Console.WriteLine($"{tab,-12} {times[0],6:0.0} {times.Order().ElementAt(Rounds / 2),7:0.0}");
        }
    }

    private static double Open(PopupSquad hangar, Action chooseTab, DrawList picture)
    {
        var start = Stopwatch.GetTimestamp();
        hangar.SetData(PopupSquad.OpenFrom.Home, 0, SquadRoster.Squads);
        chooseTab();
        hangar.ShowPopup();
        World.Step();
        picture.Build();
        var taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // A tab that chose nothing would give a short but meaningless time, so it ends the bench
        // instead.
        if (hangar.ChosenItem == null) throw new InvalidOperationException("The hangar did not open");

        World.Run(0.5);
        hangar.OnClickBtnBack();
        World.Run(0.5);
        return taken;
    }

    private static void OwnEverything()
    {
        HangarExhibits.Furnish();
        foreach (var shelf in (HangarShelf[])[HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings])
            HangarExhibits.Own(shelf, [.. shelf.Types.Select(type => (type, Rank.X, 200))]);
        // Engines are added until AddEngineToInventory returns false, so this ends only because
        // the inventory refuses at some point.
        foreach (var type in Enum.GetValues<EngineTypeEnum>())
            while (OrrinCacheGame.AddEngineToInventory(type, $"{(int)type}", 5, EngineRarity.Legendary, EngineAction.TEST)) { }
    }
}
