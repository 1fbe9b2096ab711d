using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Circles that appear one after the other at one place, and grow again and again. The boss's phase says how often in all.</summary>
public sealed class BossMotherFBrainCircleScale : Behaviour, ICircleScaleWeapon
{
    public CircleScaleControll[] circleScaleElement = [];
    public float timeBetween = 3;
    public int numberCircle_Phase1 = 3, numberCircle_Phase2 = 4, numberCircle_Phase3 = 5;

    private const string TagOfBoss = "Boss10";
    private const int GrowthsAfterMark = 2;

    private BossMotherFBrainClanWarAction? bossAction;

    public int Count
    {
        get;
        set
        {
            field = value;
            if (value >= GetNumberCircleInPhase(bossAction?.phase ?? 0) - GrowthsAfterMark) EndCircleScale();
        }
    }

    protected override void OnEnable()
    {
        bossAction ??= BossField.OwnerOf(Object, TagOfBoss) as BossMotherFBrainClanWarAction;
        foreach (var circle in circleScaleElement) (circle.isDeActive, circle.Object.Active) = (false, false);
        Count = 0;
        _ = Run(Appear());
    }

    public int GetNumberCircleInPhase(int phase) => phase switch { 1 => numberCircle_Phase2, 2 => numberCircle_Phase3, _ => numberCircle_Phase1 };

    /// <summary>Each ends with the growth that it is in.</summary>
    public void EndCircleScale()
    {
        foreach (var circle in circleScaleElement) circle.isDeActive = true;
    }

    /// <summary>One has ended.</summary>
    public void DeActive()
    {
        Count = 0;
        if (!circleScaleElement[0].Object.Active && !circleScaleElement[1].Object.Active) Object.Active = false;
    }

    private IEnumerator Appear()
    {
        foreach (var circle in circleScaleElement)
        {
            circle.Object.Active = true;
            yield return Wait.Seconds(timeBetween);
        }
    }
}
