using Quorvel.Game.Meta;

namespace Quorvel.Game.Modes;

// A level is weighed for the squad that most bring to it. Gifts, seasons and a late visit put others far ahead.
public sealed partial class CampaignRules
{
    /// <summary>So much of a lead is answered: the rest is what he has grown for, and each upgrade is felt.</summary>
    private const float ShareInHealth = 0.75f, ShareInHits = 0.85f;

    /// <summary>Who fires little hits so much harder that a few more of his shots would end the fight.</summary>
    private const float HardFist = 2, LeadToSpeak = 1.2f;

    /// <summary>Extra levels ask for another squad.</summary>
    public override Pressure Pressure => IsExtra ? Pressure.None
        : LentSquad.Current != null ? PressureOnLoan(PowerRequire.OfLentSquad(GameContext.CURRENTLEVEL))
        : PressureOn(DataPower.Of(CacheGame.GetSquadData(CacheGame.GetStartSquad())).Shown);

    private static long PowerForeseen => PowerForeseenSheetSource.Get(GameContext.CURRENTLEVEL).power[
        GameContext.DIFFICULT_CAMPAIGN switch { GameContext.DIFFICULT_NOMAL => 0, GameContext.DIFFICULT_HARD => 1, _ => 2 }];

    /// <summary>
    /// A lent squad may be too strong, but never too weak: nothing that its pilot owns could help him. The weak one has less hull and fights longer, so hits
    /// give way twice.
    /// </summary>
    private static Pressure PressureOnLoan(long power)
    {
        var share = MathF.Min(1, (float)power / PowerForeseen);
        return new(share, share * share);
    }

    internal static Pressure PressureOn(long power)
    {
        var lead = MathF.Max(1, (float)power / PowerForeseen);
        if (!GameContext.IsRulerLevel) return new(MathF.Pow(lead, ShareInHealth), MathF.Pow(lead, ShareInHits));

        // The time that a ruler's level takes stands on a board, so there everybody has as much to shoot down, but more to dodge.
        var world = DataCoefficientEnemySheetSource.Get(GameContext.CURRENTWORLD);
        return new(1, lead, lead > LeadToSpeak && world.blow * world.fist < HardFist ? 1 : 0);
    }
}
