using System.Collections;

namespace Quorvel.Game.Meta;

// What a pilot does best, with the ships that suit. Its clocks hang on the side, so they go on while another squad flies.
public sealed partial class PilotItem
{
    private const int Growing = 0, AfterRevival = 7;

    /// <summary>Whose forte the player's shots carry.</summary>
    private static PilotItem? _lender;

    private Routine? _endsRevival;

    /// <summary>The numbers of the eight fortes; all shares are percent.</summary>
    public static IReadOnlyList<IReadOnlyList<float>> DataForte { get; } =
    [
        [1, 15, 20], // More by so much, every so many seconds, up to so much.
        [300], // An enemy's first hit.
        [15], // At most, the nearer.
        [10], // At most, the further away.
        [0.1f], // The chance to finish an enemy.
        [1, 15], // With so many enemies left.
        [2, 1, 10], // For every so many enemies so much, up to so much.
        [20, 5], // For so many seconds after a revival.
    ];

    /// <summary>-1 in a ship that does not suit the pilot.</summary>
    public int forteId { get; private set; } = -1;

    public int fortePercentBonus
    {
        get;
        private set
        {
            field = value;
            if (_lender == this) LendForte();
        }
    }

    public void LoadForteBonus()
    {
        if (PelloGeneralExtension.forteList(idPilot)?.Contains((int)aircraft.AircraftType) != true) return;
        forteId = PelloGeneralExtension.forteID(idPilot);
        if (forteId == Growing) aircraft.playerInitScript.Run(InitTweenPowerUpLoops());
    }

    private void OnRevival(Message message)
    {
        if (forteId == AfterRevival) IncreaseDamageRevival();
    }

    private IEnumerator InitTweenPowerUpLoops()
    {
        var (step, seconds, most) = (DataForte[Growing][0], DataForte[Growing][1], DataForte[Growing][2]);
        for (var i = 0; i < (int)(most / step); i++)
        {
            fortePercentBonus += (int)step;
            yield return Wait.Seconds(seconds);
        }
    }

    private void IncreaseDamageRevival()
    {
        _endsRevival?.Stop();
        fortePercentBonus = (int)DataForte[AfterRevival][0];
        _endsRevival = aircraft.playerInitScript.Delay(DataForte[AfterRevival][1], () => fortePercentBonus = 0);
    }

    private void LendForte() => (_lender, BulletDataBase.PilotForte) = (this, ((BulletDataBase.TypeForte)forteId, fortePercentBonus));

    private void WithdrawForte()
    {
        if (_lender == this) (_lender, BulletDataBase.PilotForte) = (null, (BulletDataBase.TypeForte.None, 0));
    }
}
