namespace Quorvel.Game.Bosses;

/// <summary>The hit side of the scripted bosses. Each kind is a row of these settings.</summary>
public abstract class ScriptedCollision : BossCollisionBase
{
    protected const int Never = 0, AtHalf = 2, AtThird = 3;
    protected const float AtOnce = 0;

    protected ScriptedCollision(int secondForm, bool testsBefore = true, bool keepsAssault = false, float burst = 0.8f, bool diesInDeadZone = true,
        BossBar bar = BossBar.Multi)
    {
        SecondFormDivisor = secondForm;
        TestsBeforeDamage = testsBefore;
        KeepsAssaultHealth = keepsAssault;
        SecondsToBurst = burst;
        DiesInDeadZone = diesInDeadZone;
        Bar = bar;
    }
}
