namespace Quorvel.Game.Meta;

/// <summary>Before a level: the power of the squad that will fly, beside the power that the level asks for.</summary>
public sealed class PowerRequire : Behaviour
{
    private static readonly Dictionary<int, int> PowerOfLentSquad = new() { [10] = 83_070, [25] = 110_410 };

    public DataPower dataPower = null!;
    public Label lRequire = null!;

    private long _powerRequire;
    private int _indexSquadCurrent;

    private static bool IsExtra => GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Extra;

    protected override void OnEnable()
    {
        if (Of(GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN, IsExtra) is not { } needed) return;
        _powerRequire = needed;
        if (!IsExtra && PowerOfLentSquad.TryGetValue(GameContext.CURRENTLEVEL, out var lent))
        {
            Show(lent);
            return;
        }

        Listen(MessageID.ON_CHANGE_SQUAD_PREPARE_LEVEL, message => UpdateData2(message.Data));
        Listen(MessageID.ON_CHANGE_SQUAD_DATA, UpdateData);
        // The hangar opens over this label, and the first squad may have got its ship there.
        Listen(PopupSquad.Closed, _ => UpdateData2(null));
        UpdateData2(null);
    }

    /// <summary>As players see it, whatever they own.</summary>
    public static int OfLentSquad(int level) => PowerOfLentSquad[level];

    /// <summary>As players see it; none, and an error, for an unknown difficulty.</summary>
    public static long? Of(int level, string difficulty, bool isExtra)
    {
        var factor = difficulty switch { GameContext.DIFFICULT_NOMAL => 1, GameContext.DIFFICULT_HARD => 1.5f, GameContext.DIFFICULT_HELL => 2, _ => 0 };
        if (factor == 0)
        {
            Log.Error($"There is no difficulty {difficulty}");
            return null;
        }

        var powers = PowerRequireSheetSource.Get(Math.Clamp(level, 1, GameContext.TOTAL_LEVEL)).powerRequire;
        return (long)(powers[isExtra && powers.Length > 1 ? 1 : 0] * factor);
    }

    private void UpdateData2(int? squad)
    {
        _indexSquadCurrent = squad ?? CacheGame.GetStartSquad();
        Evaluate();
    }

    private void UpdateData(Message<(int Index, SquadData Squad)> message)
    {
        if (message.Data.Index == _indexSquadCurrent) Evaluate();
    }

    private void Evaluate()
    {
        dataPower.GetAllPower(CacheGame.GetSquadData(_indexSquadCurrent));
        Show(dataPower.Shown);
    }

    private void Show(long power) => lRequire.Text = PelloGeneralExtension.ShowMaterial(power, _powerRequire, "0.00", true);
}
