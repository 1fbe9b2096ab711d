namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BpGunPrefabsController
{
    public void GenerateGun(int index)
    {
        var gun = gunPrefabs[index].Object.Copy(Object).Need<BrxShotCtrl>();
        gun.Object.GetOrAdd<BPShotCheckDestroy>().gunController = this;
        gunDatas.Add(new Properties(gun, index));
    }

    public void PowerUp() => IndexPower++;

    public void RefreshData() => IndexPower += 0;
}
