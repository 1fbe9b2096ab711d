namespace Quorvel.Game.Combat;

/// <summary>A spare auto skill for the dart: one more gun, charged as fast as the Guardian's. No ship carries it yet.</summary>
public sealed class Aircraft27AutoSkill : ShipAutoSkill<Aircraft24Delta7Interceptor>
{
    public override void InitData(Aircraft24Delta7Interceptor ship, bool ofTeammate)
    {
        base.InitData(ship, ofTeammate);
        chargeDur = AircraftSheetSource.Get((int)AircraftTypeEnum.Guardian).charge_time_auto_skill;
    }
}

/// <summary>Its bullet: grows from half its size, and wipes the shots that it meets.</summary>
public sealed class BulletActiveSkillAircraft27Controller : Behaviour
{
    public TweenScale tweenScale = null!;

    protected override void OnEnable()
    {
        tweenScale.From = new Vector2(0.5f);
        tweenScale.Restart();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag is BattleTags.EnemyBullet or "BulletEnemyDestroyByWing" or "bulletEnemy" or "EnemyMissile")
            contact.Object.GetInParent<BrxBullet>()?.Release();
    }
}
