/*
 * Hands out pilots of one type and shows them as a reward. OnClaimed calls Hire once for each
 * pilot, then saves the roster and logs the whole batch.
 */
namespace Quorvel.Game.Ui;

public readonly record struct PilotRewardData(PilotTypeEnum type, int amount);

/// <summary>Pilots of one kind.</summary>
public sealed class PilotReward(PilotTypeEnum type, int amount) : IReward
{
    public PilotRewardData data = new(type, amount);

    public UIHandle Handle(IUIHandleManage manage) => manage.Get<UIPilotReward>().SetUp(data, pops: true, showsAmount: true);

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        // ToList makes the hiring happen here; Select alone is lazy, and the roster would be saved
        // before anyone had joined it. An amount of 0 hires nobody, a negative one throws.
        var pilots = Enumerable.Range(0, data.amount).Select(_ => Hire()).ToList();
        QuibCacheGame.SetStringListPilot();
        PelloGeneralExtension.SendAndLogResourcePilot(pilots, where, why, detail);
    }

    public UIHandle DisplayInfo(IUIHandleManage manage, Label name, Label info)
    {
        var row = PilotSheetSource.Get((int)data.type);
        name.Text = ScriptLocalization.item_name_pilot_replace.Replace("%{name_pilot}", HangarValue.PilotNames((int)data.type));
        info.Text = $"{ScriptLocalization.item_info_pilot} {row.rarity + QuibCacheGame.FirstStarOverRarity}* {(RarityPilot)row.rarity}";
        return manage.Get<UIPilotReward>().SetUp(data, pops: false, showsAmount: false);
    }

    /// <summary>Puts one such pilot into the roster. The caller saves it.</summary>
    public PilotData Hire()
    {
        // An unknown type throws before the roster is changed.
        var pilot = QuibCacheGame.AddPilotNewById((int)data.type) ?? throw new ArgumentException($"There is no pilot {data.type}");
        QuibCacheGame.AddPilotToList(pilot);
        return pilot;
    }
}
