using Tarnwell.Demo;

namespace Quorvel.Game.Bosses;

/// <summary>A part of a boss of the war that opens, lets a free turn of the level out, and closes.</summary>
public abstract partial class SpawnPart(string turn, float toSpawn, float toClose) : WeaponPart
{
    /// <summary>Where they come out.</summary>
    public SceneObject tranSpawnBaby = null!;

    public void ShootMainWeaponStep1()
    {
        Trigger(Attack1);
        ShowCharge();
        this.After(toSpawn, part => part.ShootMainWeaponStep2());
    }

    public void ShootMainWeaponStep2()
    {
        Trigger(Attack2);
        if (MayFire) _ = FreeWaveYarrobd.Instance.StartTurn(turn, tranSpawnBaby);
        this.After(toClose, part => part.ShootMainWeaponStep3());
    }

    public void ShootMainWeaponStep3()
    {
        Trigger(Attack3);
        HideCharge();
    }
}
