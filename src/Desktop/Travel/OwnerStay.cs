/*
 * Plays one of four starts, chosen by the step, of a player who owns paid lanes while the server's
 * memory of them changes. Run picks the row of Way, puts the server's store in place, enters with
 * the player's save and lets the row's action judge. The save is the same in all starts, whereas
 * the store belongs to the host or, at home, lies beside the save. The starts build on each other
 * and must run in order from 0.
 */
using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>
/// One start of the game of a player who buys a lane of each kind on a host and takes what belongs to it. After the host's store came back from its backup,
/// and at home, they must be his, and pay nothing again.
/// </summary>
internal sealed class OwnerStay(ParseResult asked)
{
    private const int Level = 60;

    /// <summary>
    /// The index is the step, and Run ties the backup to steps 1 and 2, so a row added before them
    /// shifts those copies too.
    /// </summary>
    private static readonly Stay[] Way =
    [
        new(TravelPlace.FirstHost, "he comes for the first time", stay => stay._place.Settle()),
        new(TravelPlace.FirstHost, "he buys and takes", stay => stay.Buy()),
        new(TravelPlace.FirstHost, "its store is that of his first visit", stay => stay.Look()),
        new(TravelPlace.Home, "he comes home", stay => stay.Look()),
    ];

    /// <summary>The lanes, and what pays once a day.</summary>
    private static readonly LinePurchase[] Goods =
    [
        .. LinePurchase.Lanes,
        new("membership's gift", LinePurchase.Page<PopupRoyaltyVer2>, nameof(PopupRoyaltyVer2.OnClick7DaysIce),
            () => RoyaltyClaim.Ice.Ask(RoyaltyClaim.IceRewards)),
    ];

    private TravelPlace _place = null!;
    private Career _career = null!;

    public static int Starts => Way.Length;

    public int Run()
    {
        Log.On = asked.GetValue(WindowOptions.Log);
        var (step, save) = (asked.GetValue(TravelCommand.Step), asked.Said(TravelCommand.Save));
        var (title, what, act) = Way[step];
        var folder = title == TravelPlace.Home ? save : Directory.CreateDirectory(Path.Combine(asked.Said(OwnProcess.Folder), title)).FullName;
        var (store, backup) = (Path.Combine(folder, "server.db"), Path.Combine(asked.Said(OwnProcess.Folder), "backup"));
        // Copied before the place is made, so the backup knows the first visit and none of the
        // purchases. Step 2 puts it back, after which only the player's save can tell what he
        // bought. The copy does not overwrite, so a folder used before makes it throw.
        if (step == 1) File.Copy(store, backup);
        if (step == 2) File.Copy(backup, store, overwrite: true);

        _place = new TravelPlace(title, 0, folder, hasNamesake: false);
        ((HouseStore)Outside.Services.Store).IsFree = true;
        // The starts begin 0, 10, 20 and 30 minutes after Morning, so the clock never goes back
        // between them.
        _place.Enter(save, TravelCommand.Morning.AddMinutes(step * 10), Level);
        Console.WriteLine($"{step + 1}. {title}: {what}");
        _career = new Career(_place.Hand);
        _ = _career.TakeGifts();
        LinePurchase.Prepare(_place);
        act(this);
        World.Quit();
        return 0;
    }

    private void Buy()
    {
        foreach (var good in Goods)
        {
            LinePurchase.GoHome(_place);
            var before = TravelStay.Holdings();
            good.Order(_place, _career);
            good.Pay(_place, _career);
            good.Claim!();
            _place.Settle();
            TravelReport.Judge($"{good.Name} pays", TravelStay.Difference(before), null);
        }
        // Left behind as a mark for the later starts: Look expects to find this 1 again.
        AnticheatCache.SetStatusSilverBoxDailyPack(1);
    }

    private void Look()
    {
        foreach (var good in Goods)
        {
            LinePurchase.GoHome(_place);
            good.Show(_place);
            // The membership's gift is no lane, so its button is not judged; that it pays nothing
            // again is.
            if (LinePurchase.Lanes.Contains(good))
                TravelReport.Judge(good.Name, new Glance().Controls.Exists(control => control.Calls(good.Button)) ? "on sale again" : "his", "his");
            // Holdings are read at home, after the page is closed and things have settled, so that
            // the difference holds the claim alone.
            LinePurchase.GoHome(_place);
            var before = TravelStay.Holdings();
            good.Claim!();
            _place.Settle();
            TravelReport.Judge($"{good.Name} pays", TravelStay.Difference(before), TravelReport.Nothing);
        }
        TravelReport.Judge("day's silver box", AnticheatCache.GetStatusSilverBoxDailyPack() == 1 ? "open" : "free again", "open");
    }

    private sealed record Stay(string Place, string What, Action<OwnerStay> Act);
}
