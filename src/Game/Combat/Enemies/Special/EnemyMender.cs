namespace Quorvel.Game.Combat;

/// <summary>Mends the enemy near it that lacks most, and shows whom with a line of light.</summary>
public sealed class EnemyMender : Behaviour
{
    public float Reach = 4.5f;

    /// <summary>Share of the full health that it gives back in a second.</summary>
    public float SharePerSecond = 0.18f;
    public Bolt link = null!;

    private BaseEnemy? _patient;

    protected override void OnEnable()
    {
        _patient = null;
        _ = Repeat(0.4f, Choose);
    }

    protected override void OnUpdate()
    {
        if (_patient is not { Destroyed: false, State: EnemyState.Started } patient || patient.currentHP >= patient.maxHP)
        {
            link.Enabled = false;
            return;
        }
        patient.currentHP = Math.Min(patient.maxHP, patient.currentHP + (long)(patient.maxHP * (double)SharePerSecond * Time.Delta));
        link.Enabled = true;
        link.To = patient.Object;
    }

    private void Choose()
    {
        var (worst, share) = (default(BaseEnemy), 0.999f);
        foreach (var other in EnemyCollisionBase.enemyCollisionBases)
        {
            if (other.Object == Object || other is not EnemyCollision { baseEnemy: EnemyAction2017 } || Vector2.Distance(other.Object.Position, Object.Position) > Reach) continue;
            var left = (float)other.baseEnemy.currentHP / other.baseEnemy.maxHP;
            if (left is > 0 && left < share) (worst, share) = (other.baseEnemy, left);
        }
        _patient = worst;
    }
}
