/*
 * Shows the player's duel standing from CachePvp, and draws the bar towards the next medal.
 * Enabling empties the bar, fills everything once, and then listens for news of the player or the
 * scene, each of which runs Fill again. Fill sets a Ratio on PvPRankSlider, which animates from
 * its last target to the new one.
 */
namespace Quorvel.Game.Modes;

/// <summary>The player's standing in duels: rank, rating, medals, and what the season would bring now.</summary>
public sealed partial class GlobalObject : Behaviour
{
    public Label lElo = null!, lWinRate = null!, lMedalRank = null!, lBonusMedal = null!;
    public Picture sMedalRank = null!;
    public Picture[] sMedals = [];
    public PvPRankSlider slider = null!;
    public SceneObject _uiItemAdapterPrefab = null!;
    public Grid _grid = null!;
    public ScrollView _scrollView = null!;

    private readonly List<UIItemAdapter> _uiItemAdapters = [];

    private static ObscuredPlayerLevel Level => CachePvp.PlayerLevel;

    protected override void OnEnable()
    {
        slider.ForceReset();
        Fill();
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), _ => Fill());
        Listen(nameof(EventName.PVP.SCSceneLoad), _ => Fill());
    }

    private void Fill()
    {
        CachePvp.OldMyInfo?.avatar = CachePvp.Avatar;
        SetPlayerElo();
        SetPlayerWinRate();
        SetUserMedalIcon();
        SetUserMedalNumber();
    }

    private void SetPlayerElo() => lElo.Text = $"{ScriptLocalization.elo_key.Caption()}{GameContext.FormatNumber(Level.elo)}";

    private void SetPlayerWinRate() => lWinRate.Text = ScriptLocalization.win_rate.Replace("%{percent_number}", CachePvp.GetWinrateText());

    private void SetUserMedalIcon()
    {
        (sMedalRank.Sprite, lMedalRank.Text) = (DuelLadder.EmblemOf(Level.code), DuelLadder.TitleOf(Level.code, Level.name));
        var season = CachePvp.SCPvPSeasonReward;
        // The season's rewards lie in one flat list, cut here into a block for each division. A
        // position outside the list gives null, and a last block that is too short fails the
        // length check below; either way only the top rewards are shown.
        var own = season.rewardInfos.Chunk(DuelLadder.RewardsADivision).ElementAtOrDefault(DuelLadder.PositionOf(Level.code, Level.name));
        List<IReward?> rewards = [.. (season.topRewards ?? []).Select(reward => reward.CreateRewardDisplay()),
            .. own is { Length: DuelLadder.RewardsADivision } ? own : []];
        while (_uiItemAdapters.Count < rewards.Count) _uiItemAdapters.Add(_uiItemAdapterPrefab.Copy(_grid.Object).Need<UIItemAdapter>());
        foreach (var (place, slot) in _uiItemAdapters.Index())
        {
            if (place < rewards.Count) slot.Create(rewards[place]).Active = true;
            else slot.DisposeAndDeActive();
        }
        _grid.Arrange();
        _scrollView.ResetPosition();
    }

    private void SetUserMedalNumber()
    {
        // This copies the text that SetPlayerElo wrote, so Fill must call that method first.
        lBonusMedal.Text = lElo.Text;
        foreach (var (slot, medal) in sMedals.Index())
            (medal.Object.Active, medal.Sprite) = (slot < DuelLadder.SlotsOf(Level.code), slot < Level.medal ? "PVP_rank_medal_1" : "PVP_rank_medal_0");
        // The remainder is taken before the division: if a medal took 100 points, a rating of 1230
        // would fill 0.3 of the bar.
        slider.Ratio = Level.elo % DuelLadder.PointsAMedal / (float)DuelLadder.PointsAMedal;
    }
}

/// <summary>The way to the next medal.</summary>
public sealed class PvPRankSlider : Behaviour
{
    private const float SecondsToRun = 0.5f;
    private const int ShortestHead = 8, LongestHead = 51;

    public Picture slide = null!, headSlide = null!;
    public int MaxLength = 473;

    private float ratio;

    public float Ratio
    {
        get => ratio;
        set
        {
            if (value == ratio) return;
            // The running tween is finished, not dropped, so the bar stands at the old target from
            // which the new run begins.
            Tweens.CompleteAll(this);
            var begin = (long)(ratio * MaxLength);
            ratio = Math.Clamp(value, 0, 1);
            Tweens.To(() => begin, size => ChangeValue((int)size), (long)(ratio * MaxLength), SecondsToRun).Real().For(this);
        }
    }

    /// <summary>
    /// The head stays between 8 and 51 wide: a size of 3 gives 8, and 200 gives 51. At 0 the bar is
    /// hidden.
    /// </summary>
    public void ChangeValue(int size)
    {
        (slide.Size, headSlide.Size) = (slide.Size with { X = size }, headSlide.Size with { X = Math.Clamp(size, ShortestHead, LongestHead) });
        slide.Object.Active = size > 0;
    }

    public void ForceReset()
    {
        Tweens.KillAll(this);
        ratio = 0;
        ChangeValue(0);
    }
}
