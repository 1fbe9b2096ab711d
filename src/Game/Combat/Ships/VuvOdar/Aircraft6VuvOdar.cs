using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Big and small bullets in turn, and a stream of sound as its skill.</summary>
public sealed class Aircraft6VuvOdar : ShipModel, ILevelsFrom<AirC6VuvOdarSheetSource>
{
    public BrxShotCtrl ultrasonicBrxShotCtrl = null!;

    /// <summary>From rank SS on its nose is longer, and the main gun stands so much further ahead.</summary>
    public float LongerNose = 0.3f;

    public override void InitDataByRank()
    {
        base.InitDataByRank();
        if (HasSkillRank(Rank.SS)) mainWeaponBrxShotCtrl.Object.LocalPosition = new Vector2(0, LongerNose);
    }

    protected override void ShootActiveSkill()
    {
        Stretch(ultrasonicBrxShotCtrl);
        LeadIn(ShootUltrasonic);
    }

    protected override void EndActiveSkill() => ultrasonicBrxShotCtrl.CeaseFire();

    private void ShootUltrasonic() => ultrasonicBrxShotCtrl.StartIfIdle();
}

/// <summary>A sonic cannon takes the main gun's place.</summary>
public sealed class Aircraft6AutoSkill : ShipAutoSkill<Aircraft6VuvOdar>
{
    protected override IEnumerator StartAutoSkill()
    {
        aircraft.MainGunRests = true;
        return base.StartAutoSkill();
    }

    protected override void EndAutoSkill() => aircraft.MainGunRests = false;
}
