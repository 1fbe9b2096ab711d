namespace Quorvel.Game.Flow;

/// <summary>The wave's number in the form that a mode needs; its rules hang the right handler on the session's waves.</summary>
public sealed class ChangeTextWaveInGame : Behaviour
{
    private const float SlowBeforeCards = 0.5f, SecondsBeforeCards = 0.5f;

    public Label lnumWave = null!, lcoinBonusWave = null!;

    /// <summary>Waves of an event's level.</summary>
    public int maxWave { get; set; }

    public int numWave { get; set; }

    public void OnNextWaveCampaign(int index) => lnumWave.Number = numWave = index + 1;

    public void OnNextWaveCampaignSurvivor(int index)
    {
        MissionLevelCampaign.Instance?.panelProgressMissionCampaign.SetProgressMission(GameContext.LevelCampaignType.Survivor, index);
        if (index > 0) OfferBonus();
    }

    public void OnNextWaveEvent(int index)
    {
        numWave = index + 1;
        lnumWave.Text = $"{Math.Min(numWave, maxWave)}/{maxWave}";
    }

    public void OnNextWaveClanWarCollect(int index) => OnNextWaveCampaign(index);

    /// <summary>The fight slows down, and the cards are dealt.</summary>
    public void OfferBonus()
    {
        var slow = Time.Slow(SlowBeforeCards, "Bonus cards are coming");
        _ = Tweens.Later(SecondsBeforeCards, () => Run(PopupGameBonusCampaign.Open()), Clock.Real).WhenEnded(slow.Dispose);
    }
}
