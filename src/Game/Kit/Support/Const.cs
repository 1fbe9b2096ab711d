namespace Quorvel.Game.Kit;

/// <summary>Names of the pools and the one number scheme that tells which wave and turn an enemy came from.</summary>
public static partial class Const
{
    public const string ENEMY_POOL = "EnemyPool";
    public const string PATH_POOL = "PathPool";
    public const string ITEM_POOL = "ItemPool";
    public const string EXPLOSION_POOL = "ExplosionPool";
    public const string EFFECT_POOL = "EffectPool";
    public const string DEAD_ZONE = "DeadZone";
    public const float offsetCamera = 1;
    public const int WAVE_ID_BASE = 1000000;
    public const int TURN_ID_BASE = 1000;
    public const int ENEMY_ID_BASE = 1;
    public const int POINT_WAVE_ID_OFFSET = 500;

    /// <summary>The older kit has only one kind of wave.</summary>
    public static int GetWaveID(int index) => GetSequenceWaveID(index);

    public static int GetSequenceWaveID(int index) => WAVE_ID_BASE * (index + 1);

    public static int GetPointWaveID(int index) => WAVE_ID_BASE * (index + POINT_WAVE_ID_OFFSET + 1);

    public static int GetTurnID(int index, int waveID) => waveID + TURN_ID_BASE * (index + 1);

    public static int GetEnemyID(int index, int TurnID) => TurnID + index + ENEMY_ID_BASE;
}
