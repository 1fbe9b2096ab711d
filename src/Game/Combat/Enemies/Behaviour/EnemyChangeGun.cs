namespace Quorvel.Game.Combat;

/// <summary>Picks another set of guns before each attack, never the same twice in a row.</summary>
public sealed class EnemyChangeGun : Behaviour
{
    public List<TypeGunEnemy> listTypeGunEnemy = [];

    private int _chosen;

    // Only its first life begins with the first set; later ones go on from where the last ended.
    protected override void OnWake() => Use(0);

    public void GetTypeGunToShoot()
    {
        if (listTypeGunEnemy.Count > 1) Use((_chosen + Rng.Play.Range(1, listTypeGunEnemy.Count)) % listTypeGunEnemy.Count);
    }

    private void Use(int set)
    {
        if (set >= listTypeGunEnemy.Count) return;
        _chosen = set;
        var guns = Object.Need<EnemyAction2017>().gunCtrlList;
        guns.Clear();
        guns.AddRange(listTypeGunEnemy[set].oneTypeGun);
    }
}
