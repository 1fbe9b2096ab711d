namespace Quorvel.Game.Kit;

/// <summary>Sizes of enemies, as the drop rules see them.</summary>
public enum TypeEnemyDropResource
{
    Boss = 0,
    Nhang_Ruoi_Muoi = 1,
    Elite_Enemy = 2,
}
