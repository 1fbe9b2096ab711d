using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

// The slot machine's prizes.
public sealed partial class WrapperSummer
{
    /// <summary>Draws so many spins, pays their clams and counts them; the prizes are the player's as soon as the caller has claimed them.</summary>
    /// <returns>The prizes, and the row that the reels show.</returns>
    public (List<IReward> Prizes, int Row) Spin(int spins)
    {
        var (prizes, row, clams, counts) = (new List<IReward>(), -1, client.clams, string.Join(',', client.timeSpin!));
        client.clams -= spins;
        for (var spin = 0; spin < spins; spin++)
        {
            if (GetReward(ref row) is { } prize) prizes.Add(prize);
            prizes.Add(new RewardInfo(IceCream, Rng.Play.Range(UISummerHome.LeastIceCream, UISummerHome.MostIceCream + 1)));
        }

        AddAchievement("use_ticket_summer_event", spins, send: false);
        Changed($"[clams: {clams} => {client.clams}]\n[timeSpin: {counts} => {string.Join(',', client.timeSpin!)}]");

        // A batch of big prizes alone shows theirs.
        return (prizes, row < 0 ? UISummerHome.FirstBig : row);
    }

    /// <summary>The batch shows its rarest ordinary row.</summary>
    private IReward? GetReward(ref int row)
    {
        client.sequence++;
        var drawn = client.timeSpin![1] >= UISummerHome.MAX_TIME_SPIN_TO_GET_ULTIMATE ? UISummerHome.Ultimate
            : client.timeSpin[0] >= UISummerHome.MAX_TIME_SPIN_TO_GET_BIG ? UISummerHome.FirstBig : Lists.PickByWeight(UISummerHome.SLOT_WEIGHT);
        RewardInfo? prize;
        if (drawn == UISummerHome.Ultimate)
        {
            (client.timeSpin[1], row, prize) = (0, drawn, UISummerHome.SLOT_REWARD[drawn]);
        }
        else if (drawn >= UISummerHome.FirstBig)
        {
            (client.timeSpin[0], prize) = (0, UISummerHome.BIG_REWARD[Lists.PickByWeight(UISummerHome.BIG_WEIGHT)]);
        }
        else
        {
            for (var i = 0; i < client.timeSpin.Length; i++) client.timeSpin[i]++;
            if (row < 0 || (row != UISummerHome.Ultimate && UISummerHome.SLOT_WEIGHT[drawn] <= UISummerHome.SLOT_WEIGHT[row])) row = drawn;
            prize = UISummerHome.SLOT_REWARD[drawn];
        }

        if (prize == null) return null;
        var real = HBP_UI_Generator.GetReward(prize);
        SetMessage($"[get ultimate : {real}]");
        return real;
    }
}
