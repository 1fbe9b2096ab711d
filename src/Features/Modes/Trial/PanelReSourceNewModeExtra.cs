using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A trial's counters at the top of its level. They decide when it is won, when its time is up, and what it pays.</summary>
public sealed class PanelReSourceNewModeExtra : Behaviour
{
    private const float SecondsAtStart = 17, SecondsInRed = 5, SecondsOfCoins = 1.5f, SecondsOfAddedTime = 1;

    private static readonly Colour Red = Colour.Parse("FF5A5A");
    private static PanelReSourceNewModeExtra? _instance;

    public Label lnumWave = null!, lNumberResourceTrialAdd = null!;

    /// <summary>Each mode's own counter and its label, in the order of the modes; the black hole's shows no number.</summary>
    public SceneObject[] listMode = [];
    public Label[] listSumResource = [];
    public Label[] lnumResourceModeTimerAdd = [];

    // Rescued pilots, the time limit in seconds, and so on.
    private readonly float[] _counters = new float[(int)Mode_Extra.CommingSoon];
    private Mode_Extra _mode;
    private Routine? _countdown, _hidesCoins;
    private PUController? _items;

    public static PanelReSourceNewModeExtra? Instance => _instance.OrNull();

    public int numWave { get; private set; }

    public float timePlayLevel { get; private set; }

    public float SecondsLeft => _counters[(int)Mode_Extra.Timer] - timePlayLevel;

    private static bool IsOver => MainScene.Instance is not { gameFinished: false };

    protected override void OnWake() => _instance = Instance ?? this;

    protected override void OnEnable()
    {
        Tarnwell.LevelManager.OnNextWave += OnNextWave;
        (_items = PUController.Instance)?.Taken += OnItemTaken;
    }

    protected override void OnDisable()
    {
        Tarnwell.LevelManager.OnNextWave -= OnNextWave;
        _items?.Taken -= OnItemTaken;
    }

    public void SetUiNewModeExtra(Mode_Extra mode)
    {
        _mode = mode;
        foreach (var (index, part) in listMode.Index()) part.Active = index == (int)mode;
        if (mode == Mode_Extra.Rescue) SetNumberResourceNewModeExtra(mode, 0);
        else SaveProgress(0);
        if (mode != Mode_Extra.Timer) return;
        (_counters[(int)mode], timePlayLevel) = (SecondsAtStart, 0);
        Stop(_countdown);
        _countdown = Run(CountDown());
    }

    public void SetNumberResourceNewModeExtra(Mode_Extra mode, float amount)
    {
        if (IsOver || mode == Mode_Extra.CommingSoon) return;
        var count = _counters[(int)mode] += amount;
        switch (mode)
        {
            case Mode_Extra.Rescue:
                Earn((int)count, Trials.Pilots);
                WexoCacheGame.SetNumberSaveAircraft((int)count);
                listSumResource[(int)mode].Text = $"{(int)count}/{Trials.Pilots}";
                break;
            case Mode_Extra.Timer: ShowAddedTime(amount); break;
            case not Mode_Extra.Survive: listSumResource[(int)mode].Number = (long)count; break;
        }
    }

    /// <param name="index">Of the wave that has ended; -1 as the lead-in begins.</param>
    public void OnNextWave(int index)
    {
        var isWon = _mode == Mode_Extra.Rescue ? index > Trials.Waves : index >= Trials.Waves;
        if (_mode == Mode_Extra.Rescue && !isWon) lnumWave.Number = numWave = index + 1;
        else if (_mode is Mode_Extra.Timer or Mode_Extra.Survive)
        {
            lnumWave.Text = $"{Math.Min(numWave = index + 1, Trials.Waves)}/{Trials.Waves}";
            SaveProgress(Math.Max(0, index));
            Earn(Math.Max(0, index), Trials.Waves);
        }

        // Last: the victory banks what has been counted.
        if (isWon) MainScene.Instance?.EndLevel(GameStateType.Victory);
    }

    private void OnItemTaken(powerupName item, PUMonoData? data)
    {
        if (data is PuMonoTimeItemData time) SetNumberResourceNewModeExtra(Mode_Extra.Timer, time.timeRush);
    }

    private void SaveProgress(int waves)
    {
        if (_mode == Mode_Extra.Timer) WexoCacheGame.SetWavePassedRemaining(waves);
        else if (_mode == Mode_Extra.Survive) WexoCacheGame.SetNumberEnemyKillOfSurvive(waves);
    }

    private void Earn(int units, int unitsOfRun)
    {
        var each = Trials.CoinsOfRun / unitsOfRun;
        Trials.Earn(each * units);
        lNumberResourceTrialAdd.Text = $"+ {each}";
        lNumberResourceTrialAdd.Object.ReActive();
        Stop(_hidesCoins);
        _hidesCoins = Delay(SecondsOfCoins, () => lNumberResourceTrialAdd.Object.Active = false);
    }

    private void ShowAddedTime(float seconds)
    {
        if (seconds == 0 || Array.Find(lnumResourceModeTimerAdd, label => !label.Object.Active) is not { } free) return;
        (free.Text, free.Object.Active) = ($"+{seconds:0.#}", true);
        _ = Delay(SecondsOfAddedTime, () => free.Object.Active = false);
    }

    private IEnumerator CountDown()
    {
        var label = listSumResource[(int)Mode_Extra.Timer];
        while (SecondsLeft > 0)
        {
            (label.Text, label.Tint) = ($"{SecondsLeft:0.00}", SecondsLeft <= SecondsInRed ? Red : Colour.White);
            yield return null;
            if (IsOver) yield break;
            if (Time.Delta > 0) timePlayLevel += Time.RealDelta;
        }

        label.Text = "0";
        MainScene.Instance?.EndLevel(GameStateType.GameOver);
    }
}
