/*
 * Collects what a Thanksgiving record still owes: pass levels, pictures and eggs. TakeUnclaimed
 * reads the record into a client object, lets TakePass and TakeEgg change that copy, and writes
 * the changed parts back, so that they are not paid again.
 */
using System.Text.Json;
using BattlePassSlayer;
using Quorvel.Game.Events;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>Thanksgiving's pass and pictures, and the eggs that have hatched or still lie in their nests.</summary>
public sealed class FeastRules : PassRules
{
    private const int RewardsOfEgg = 3;

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var client = entry.Record.Deserialize<ThanksgivingClient>(Wire.Options)!;
        // The list runs the lazy TakeEgg calls here and now. They empty the nests, so this must
        // come before nestArr is written back.
        List<RewardInfo> rewards =
        [
            .. TakePass(ref client.battlePass), .. TakePictures(entry, UIThanksgivingCollection.SourceCollectedTGV),
            .. (client.nestArr ?? []).Where(nest => nest.typeButton != NestInfo.Idle && nest.idEgg != NestInfo.NoEgg).SelectMany(TakeEgg),
        ];
        entry.Record[nameof(client.battlePass)] = JsonSerializer.SerializeToNode(client.battlePass, Wire.Options);
        entry.Record[nameof(client.nestArr)] = JsonSerializer.SerializeToNode(client.nestArr, Wire.Options);
        return rewards;
    }

    private static List<RewardInfo> TakePass(ref BPTabInfo pass)
    {
        var track = new BattlePassSlayerLogic { DataBattlePass = [pass], Source = UI_Thanksgiving_BattlePass.GetSource() };
        var rewards = new List<RewardInfo>();
        // The filter itself claims each pack, so it may run only once; the place of a reward in
        // its row is the number of the pack.
        foreach (var (level, row) in track.Source[0].Index())
            rewards.AddRange(BattlePassSlayerLogic.CastToReward(row).Where((_, pack) => track.ClaimRewardBattlePass(0, pack, level) == StateReward.Active));
        pass = track.DataBattlePass[0];
        return rewards;
    }

    private IEnumerable<RewardInfo> TakeEgg(NestInfo nest)
    {
        // The size must be read before the next line clears idEgg.
        var size = WrapperThanksgiving2023.MULTI_ARRAY[nest.idEgg];
        (nest.typeButton, nest.timeRemain, nest.idEgg) = (NestInfo.Idle, 0, NestInfo.NoEgg);
        // Rows are taken from one shuffling, so an egg does not give the same row twice. A row of
        // 10 from an egg of size 3 gives 30.
        return Server.Luck.Shuffle(WrapperThanksgiving2023.REWARD_EGG_BASE).Take(RewardsOfEgg).Select(row => new RewardInfo(row.Item, row.Amount * size));
    }
}
