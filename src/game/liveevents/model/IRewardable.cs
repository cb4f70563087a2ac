/// <summary>A kind of reward that events name. The server pays it; granting it here moves no balance.</summary>
public interface IRewardable
{
    void Reward(string amount);
}
