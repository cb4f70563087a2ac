using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestCollectionOrderer("Quillon.Journeys.MostTestsFirst", "journeys")]

namespace Quillon.Journeys;

/// <summary>
/// The tests of a class run one after the other. A long class that began last would go on alone when all others have ended.
/// </summary>
public sealed class MostTestsFirst : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderByDescending(each => TestsIn(each.DisplayName.Split(' ')[^1]));

    static int TestsIn(string className) => typeof(MostTestsFirst).Assembly.GetType(className)?.GetMethods().Sum(method =>
        Math.Max(method.GetCustomAttributes<FactAttribute>().Count(), method.GetCustomAttributes<DataAttribute>().Count())) ?? 0;
}
