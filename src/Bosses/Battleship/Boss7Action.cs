using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The ninth world's ruler, a battleship: a centre gun, a pair of side guns and a head gun.</summary>
public class Boss7Action : ScriptedBoss
{
    public Boss7MainWeanponCenter boss7MainWeanponCenter = null!;
    public Boss7MainWeanponLeftRight boss7MainWeanponLeft = null!, boss7MainWeanponRight = null!;
    public Boss7MainWeanponHead boss7MainWeanponHead = null!;

    public void ShootMainWeaponCenter(int timeDelay) => Once(ShootMainWeaponCenterLoop(timeDelay));

    public void ShootMainWeaponLeftRight(int timeDelay2Shoot) => Once(ShootMainWeaponLeftRightLoop(timeDelay2Shoot));

    public void ShootMainWeaponHead(int timeDelay) => Once(ShootMainWeaponHeadLoop(timeDelay));

    private IEnumerator ShootMainWeaponCenterLoop(int seconds) => Every(seconds, boss7MainWeanponCenter.ShootMainWeaponStep1);

    private IEnumerator ShootMainWeaponLeftRightLoop(int seconds) => Every(seconds, () => GunPart.Shoot(boss7MainWeanponLeft, boss7MainWeanponRight));

    private IEnumerator ShootMainWeaponHeadLoop(int seconds) => Every(seconds, boss7MainWeanponHead.ShootMainWeaponStep1);
}

public sealed class Boss7Collision() : ScriptedCollision(AtThird);

public class Boss7MainWeanponCenter : ClipGun;

public class Boss7MainWeanponLeftRight : ClipGun;

/// <summary>Charges for two seconds and fires for two.</summary>
public class Boss7MainWeanponHead() : ListGun(2, 2)
{
    protected override void Open()
    {
        base.Open();
        ShootMainWeaponStep3();
    }
}

/// <summary>Marks the battleship's stones.</summary>
public sealed class Boss7Bullet : Behaviour;
