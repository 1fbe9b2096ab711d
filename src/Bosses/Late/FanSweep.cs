/*
 * Fires a gun in even steps over half a second and turns three fans by a fixed angle after each
 * shot.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A gun fired again and again while its fans swing across the screen.</summary>
internal static class FanSweep
{
    public const float StartLeft = 100, StartRight = 300, Degrees = 10;

    private const float Seconds = 0.5f;

    public static void Aim(float angle, params ReadOnlySpan<BrxNwayShot> fans)
    {
        foreach (var fan in fans) fan.m_centerAngle = angle;
    }

    public static IEnumerator Swing(BrxShotCtrl? gun, int shots, float degrees, BrxNwayShot first, BrxNwayShot second, BrxNwayShot third)
    {
        for (var shot = 0; shot < shots; shot++)
        {
            gun?.StartIfIdle();
            // All three take the first fan's angle plus the step: from 100, five shots of 10
            // degrees end at 150.
            Aim(first.m_centerAngle + degrees, first, second, third);
            yield return Wait.Seconds(Seconds / shots);
        }
    }
}
