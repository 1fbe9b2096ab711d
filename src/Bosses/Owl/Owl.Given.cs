using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Ball;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Spear;
using GAME_ZIZUR._5Pello.Scripts.Weapon.Spear;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

// What these classes offer besides, and the game itself never calls.

public abstract partial class OwlBoss
{
    public void StopAllAction()
    {
        StopAll();
        BreakOff();
    }
}
