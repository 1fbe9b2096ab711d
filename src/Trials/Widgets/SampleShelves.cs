namespace Quorvel.Game.Ui;

/// <summary>The gallery's shelf of ships.</summary>
public sealed class SampleShelf : AQuorvelLIGenerator<AQItem, AQData>
{
    private const int Ships = 12;

    protected override void OnStart() => Generate();

    protected override List<AQData> TakeData() => [.. Enumerable.Range(0, Ships).Select(_ => new AQData())];

    protected override void Fill(AQItem item, AQData data) => item.Object.Child("ship")!.Need<Picture>().Sprite = $"aircraft{data.dataIndex + 1}";
}

/// <summary>The gallery's track: a reward in each state.</summary>
public sealed class SampleTrack : GeneratorBehaviour<StateReward, SampleTrackReward>,
    ILoader<List<StateReward>>, ICreator<SampleTrackReward>, IFilter<StateReward, SampleTrackReward>
{
    protected override void OnStart()
    {
        LoadData();
        CreateItem();
        Generate();
    }

    public List<StateReward> Load() => [StateReward.Claimed, StateReward.Active, StateReward.Locked];

    public SampleTrackReward Get() => Templates.Spawn(nameof(SampleTrackReward), Object).Need<SampleTrackReward>();

    public void Fill(StateReward state, SampleTrackReward item) => item.SetData(new RewardInfo(ItemTypeEnum.Gold, 1), state, (int)state, 0, 0);
}

/// <summary>A reward that no server knows: its claim shows how the waiting ends without an answer.</summary>
public sealed class SampleTrackReward : ElementRewardBaseUA
{
    public override Why_SourceSink Why => Why_SourceSink.Event_InGame;

    protected override void SendCS() => Log.Info($"Reward {_indexElement} of the gallery's track was asked for");
}
